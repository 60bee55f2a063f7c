/** A button of the menu, which closes before the action unless it `stays`. */
export type MenuButton = [label: string, action: () => unknown, menu?: 'stays']
