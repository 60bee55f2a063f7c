// All that the first minute can do without: one file of the published game, fetched when the first screen stands.
export * from '../contests/panels'
export * from '../meta/panels'
export * from '../minigames/panels'
export * from '../room/panels'
export { PanelShare } from '../ui/alerts/PanelShare'
