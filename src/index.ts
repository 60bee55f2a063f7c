import { Main } from './core/start/Main'

new Main(document.getElementById('game') as HTMLCanvasElement)
if (import.meta.env.DEV) void import('./debug/probe').then(({ installProbe }) => installProbe())
