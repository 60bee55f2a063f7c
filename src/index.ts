import { Main } from './start/Main'

if (import.meta.env.DEV) (await import('./debug/probe')).installProbe()
new Main(document.getElementById('game') as HTMLCanvasElement)
