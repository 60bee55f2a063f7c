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
    modulePreload: { polyfill: false },
    // Players keep the largest library when a new version of the game comes out.
    rolldownOptions: {
      // The target lacks class fields. To define each one by a call would slow down the making of every object.
      transform: { assumptions: { setPublicClassFields: true } },
      output: {
        codeSplitting: {
          groups: [
            { name: 'three', test: /node_modules\/three\/build\/three\.core/ },
            { name: 'drawing', test: /node_modules\/(three|pixi\.js)\// },
            { name: 'engine', test: /src\/engine\// },
            { name: 'base', test: /src\/(data|sdk|avatar|core\/(?!start))/ },
          ],
        },
        postBanner: ({ name }) => (/drawing|engine|base/.test(name) ? '//# allFunctionsCalledOnLoad' : ''),
      },
    },
  },
  server: { hmr: false, watch: { ignored: ['**/.cache/**', '**/content/**'] } },
})
