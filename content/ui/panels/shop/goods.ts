import { component, group, image, list, words, type WordsSpec } from '../../compose'

/** A list of goods in rows, each 460 wide. */
export const goodsRows = (y: number, height: number, itemHeight = 116) =>
  list('cc_scrollView1', { y, width: 476, height }, { itemWidth: 476, itemHeight, itemAnchorX: 0.5, itemAnchorY: 0.52 })

/** Tabs side by side, of which one is lit. */
export const tabs = (y: number, ...names: [name: string, label: WordsSpec][]) =>
  group(
    { y, scripts: [component('UIToggleGroup')] },
    names.map(([name, label], i) =>
      group(
        {
          name,
          x: (i - (names.length - 1) / 2) * 206,
          width: 200,
          height: 64,
          scripts: [component('UIToggle', { isChecked: i === 0 })],
        },
        [
          image('kit/tab-off', { name: 'off', width: 200, height: 64 }, [
            words('head', { ...label, y: 4, width: 176 }),
          ]),
          image('kit/tab-on', { name: 'on', width: 200, height: 64, visible: false }, [
            words('over', { ...label, fontSize: 26, width: 176 }),
          ]),
        ],
      ),
    ),
  )
