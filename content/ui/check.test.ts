import { expect, test } from 'vitest'
import { checkBinding, readBinding } from './check'

const view = `
export class PanelTea extends PanelBase {
  override resourceName = 'res/ui/PanelTea.json'
  protected override _exportNodeInfo = {
    cc_title: 'Label',
    cc_buttonPour: 'UIButton',
    ...Object.fromEntries([0, 1, 2].map((index) => [\`cc_cup\${index}\`, 'Image'])),
  }
}`

test('names nodes that a view binds in vain', () => {
  const binding = readBinding(view)!
  const scene = { name: 'cc_title', type: 'Image' as const, children: [{ name: 'cc_cup0', type: 'Image' as const }] }
  expect(checkBinding(binding, scene)).toEqual([
    'res/ui/PanelTea.json: cc_title is a Image, its view wants a Label',
    'res/ui/PanelTea.json has no node cc_buttonPour, which its view binds as UIButton',
  ])
})
