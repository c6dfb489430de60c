#include "client/common/CommonController.h"

namespace client {

void CommonModule(Facade& facade) { facade.provide<CommonController>("Common"); }

}  // namespace client
