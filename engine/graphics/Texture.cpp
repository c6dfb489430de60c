#include "engine/graphics/Texture.h"

#include "engine/graphics/Renderer.h"

namespace engine {

Texture::~Texture() {
  if (page_ >= 0 && Renderer::current()) Renderer::current()->release(*this);
}

}  // namespace engine
