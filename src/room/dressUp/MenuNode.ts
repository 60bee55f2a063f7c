/** A node of a menu tree with the record that it shows. */
export class MenuNode<Data = any, ChildData = any> {
  name: string
  data: Data
  parent: MenuNode | null = null
  children: MenuNode<ChildData>[] = []

  constructor(name: string, data: Data) {
    this.name = name
    this.data = data
  }

  get menuCount(): number {
    return this.children.length
  }

  addMenu(name: string, data: ChildData): MenuNode<ChildData> {
    const child = new MenuNode<ChildData>(name, data)
    child.parent = this
    this.children.push(child)
    return child
  }

  removeAt(index: number): void {
    const [child] = this.children.splice(index, 1)
    if (child) child.parent = null
  }

  getMenu(name: string): MenuNode<ChildData> | null {
    return this.children.find((child) => child.name === name) ?? null
  }

  /** -1 leads back to the parent. */
  getMenuAt(index: number): MenuNode | null {
    return index === -1 ? this.parent : (this.children[index] ?? null)
  }

  indexOf(child: MenuNode<ChildData>): number {
    return this.children.indexOf(child)
  }
}
