import type { QXSdkManager } from '../QXSdkManager'
import { QXModuleQxsdkDemo } from '../demo/QXModuleQxsdkDemo'
import type { QXModuleBase } from './QXModuleBase'
import { QXModuleCdk } from './QXModuleCdk'
import { QXModuleClipboard } from './QXModuleClipboard'
import { QXModuleStatvane } from './QXModuleStatvane'
import { QXModuleUserData } from './QXModuleUserData'

type ModuleClass = new (sdk: QXSdkManager) => QXModuleBase

/** Speaks for the platform. A game that is published on one has its channel module here. */
export const channel: { Module: ModuleClass } = { Module: QXModuleQxsdkDemo }

const MODULES: ModuleClass[] = [QXModuleCdk, QXModuleStatvane, QXModuleUserData, QXModuleClipboard]

/**
 * Makes and starts every module, each followed by its sub-modules, and the channel's last: listeners of equal priority
 * are served in this order. One that fails does not stop the others.
 */
export function initAllModules(sdk: QXSdkManager): QXModuleBase[] {
  const modules = [...MODULES, channel.Module].flatMap((Module) => {
    const module = new Module(sdk)
    return [module, ...module.loadSubModules()]
  })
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
