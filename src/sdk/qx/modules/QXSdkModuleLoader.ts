import type { QXSdkManager } from '../QXSdkManager'
import { QXModuleQxsdkDemo } from '../demo/QXModuleQxsdkDemo'
import type { QXModuleBase } from './QXModuleBase'
import { QXModuleCdk } from './QXModuleCdk'
import { QXModuleClipboard } from './QXModuleClipboard'
import { QXModuleStatvane } from './QXModuleStatvane'
import { QXModuleUserData } from './QXModuleUserData'

/** In this order modules start, and listeners of equal priority are served; the channel module comes last. */
const MODULES: (new (sdk: QXSdkManager) => QXModuleBase)[] = [
  QXModuleCdk,
  QXModuleStatvane,
  QXModuleUserData,
  QXModuleClipboard,
  QXModuleQxsdkDemo,
]

/** Makes and starts every module, each followed by its sub-modules. One that fails does not stop the others. */
export function initAllModules(sdk: QXSdkManager): QXModuleBase[] {
  const modules = MODULES.map((Module) => new Module(sdk)).flatMap((module) => [module, ...module.loadSubModules()])
  console.log('QXSdkModuleLoader.initAllModules', modules.map((module) => module.constructor.name).join(', '))
  for (const module of modules) {
    try {
      module.init()
    } catch (error) {
      console.error('QXSdkModuleLoader.initAllModules', module.constructor.name, error)
    }
  }
  return modules
}
