/*
 * Stacks PanelManicure on PanelManicurePreview, and that on PanelCpTestPreview; the stage is read
 * from mgrRole at opening.
 */
import { mgrRole } from '../../data/role/mgrRole'
import type { Samples } from './Sample'

export default {
  PanelManicurePreview: { over: 'PanelCpTestPreview' },
  PanelManicure: { over: 'PanelManicurePreview', context: () => ({ stageData: mgrRole.manicureStage }) },
  PanelManicureResult: { context: () => ({ stageData: mgrRole.manicureStage }) },
} satisfies Samples
