import { defineConfig } from 'vite'

export default defineConfig({
  // The published game must work from any folder of any host.
  base: './',
  // A missing file must be missing, and not the page instead.
  appType: 'mpa',
  // PixiJS would split Chinese words with it, and makes one at every start, which takes 20 ms. Our texts are split by letters.
  define: { 'Intl.Segmenter': 'undefined' },
  cacheDir: '.cache/vite',
  build: {
    // The oldest browsers that the README names.
    target: ['chrome98', 'safari15.4', 'firefox104'],
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 4000,
    // The published page asks for its scripts itself.
    modulePreload: false,
    rolldownOptions: {
      // PixiJS's extensions for pages, which the game never asks for.
      external: /environment-(browser|webworker)\/\w+All/,
      // The target lacks class fields. To define each one by a call would slow down the making of every object.
      transform: { assumptions: { setPublicClassFields: true } },
      output: {
        // Players keep the libraries when a new version of the game comes out.
        codeSplitting: {
          groups: [
            { name: 'three', test: /node_modules\/three\/build\/three\.core/ },
            { name: 'drawing', test: /node_modules\/(three|pixi\.js)\// },
            { name: 'base', test: /src\/(engine|data|sdk|avatar|core)\// },
          ],
        },
        // A start calls about half of these two: the browser makes their machine code beside the page, all at once.
        postBanner: ({ name }) => (/^(drawing|base)$/.test(name) ? '//# allFunctionsCalledOnLoad' : ''),
      },
    },
  },
  server: { hmr: false, watch: { ignored: ['**/.cache/**', '**/content/**'] } },
})
