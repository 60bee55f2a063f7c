import { cut as trim, join, map, melt, mix, smooth, toArm, trunk } from '../../doll'
import type { Cut, Vec3 } from '../../doll'
import type { Theme } from '../../themes'
// prettier-ignore
import {
  above, aroundArm, aroundTrunk, bangle, below, belt, blouse, blousy, button, charm, Cloth, coat, crewNeck, deeper,
  edges, evened, fabric, intoSleeve, jabot, lining, MOTIFS, onArm, onBody, pair, pieceOf, piping, roundNeck, roundShaft, seam, sparing,
  shaftBelt, shell, shift, shifted, shoe, Skirt, SOLID, strip, sunkOnCrest, tinted, under,
} from '../kit'
import type { Garment } from '../kit'

export const theme: Theme = {
  id: 'vmr_003',
  name: 'Pirate Captain',
  chinese: '海盗船长',
  mood: 'a bold hat, a map and the wind behind her',
  parts: { number: 19, quality: 3, styles: ['cool', 'lively'] },
  palette: {
    main: '#b3283c',
    second: '#2c2a3a',
    accent: '#ffc84a',
    pale: '#fff2df',
    deep: '#5e1422',
    metal: '#ffc84a',
  },
  motif: 'wave',
  silhouette: 'jacket',
  length: 'short',
  hair: 'braid',
  hairColor: 'chestnut',
  headwear: 'tricorn',
  pieces: ['toufa', 'toushi', 'ershi', 'jingshi', 'yifu', 'xiezi', 'shoushi'],
}

/** A captain's coat with tails and gold braid, a lace scarf, a broad belt and boots made for the deck. */
export default function ({ palette }: Theme): Record<string, Garment> {
  const { main, second, pale, deep, metal } = palette
  // Beside her neck it lies flat, below the edge of the coat.
  const loose = blousy()
  const flat: Cut = ([x, y]) => 0.0016 * smooth(1.24, 1.27, y) * smooth(0.03, 0.045, Math.abs(x))
  const shirt = blouse(crewNeck(0.039), { gap: (at) => loose(at) - flat(at) })
  const linen = shirt.cloth().ground('#ffffff', pale).folds(4, metal, 0.12)
  // Only what the coat leaves open: at its armholes white slivers came through the seam.
  const front = trim(shirt.surface, ([x]) => 0.086 - Math.abs(x))
  const cut = coat({ wide: -0.006, arms: 0, wrinkles: 0.4, waist: 0.012 })
  // Coat and sleeves reach under each other: her white shirt showed in the seam.
  const hole =
    (way: number): Cut =>
    (at) =>
      cut.hole(...at) * way + 0.0025
  const wrap = aroundTrunk(0.98, 1.31, 0.56)
  // Round over her shoulders: a trim would cut off a corner.
  const open: Cut = ([x, y, z]) =>
    z > -0.01 ? Math.abs(x) - (0.03 + 0.045 * smooth(1.06, 1.22, y)) * smooth(-0.01, 0.022, z) : 1
  const neck = roundNeck(0.046)
  // On her shoulders its edge goes down to the shirt, or from the other side one would look under it.
  const turned = (at: Vec3) =>
    -0.006 *
    smooth(0.024, 0.002, Math.min(open(at), neck(at))) *
    smooth(1.238, 1.265, at[1]) *
    mix(0.5, 1, smooth(-0.045, -0.02, at[2])) *
    mix(0.8, 1, smooth(0.048, 0.06, Math.abs(at[0])))
  // In one bend from her neck to her chest: in a corner there, wool would come through the trim.
  const edge: Cut = (at) => melt(neck(at), open(at), 0.016)
  const jacket = shell({ loose: cut, keep: [edge, above(1.007), hole(1)], gap: turned, wrap })
  const wool = new Cloth(wrap.area, { round: false, px: 1300 }).ground(main, main).folds(2, main, 0.14)
  const buttons = [1.06, 1.1, 1.14]
  for (const y of buttons) wool.line((1.31 - y) / 0.33, 0.0055, metal)
  wool
    .shape('.4 0, 1 0, 1 1, .34 1', main)
    .stitches('.7 0, .72 1', metal, 0.002)
    // Above the joint of wings, beside whose brooch its spokes would come out.
    .stamp(1, 0.19, 0.04, (g) => MOTIFS.wave(g, palette))
  const armWrap = aroundArm(-0.04, 0.34, 0.24)
  const arms = shell({ loose: cut, keep: [hole(-1), (at) => 0.32 - toArm(at)[1]], wrap: armWrap })
  const sleeve = new Cloth(armWrap.area, { round: false }).ground(main).band(0.74, 1, second).line(0.74, 0.008, metal)
  const mouths = edges(arms).filter(({ knots }) => toArm(knots[0]!.at)[1] > 0.3)

  const tails = new Skirt({
    name: 'pirate',
    top: 1.012,
    rows: '0 .014 0, .3 .105 .135, 1 .21 .45',
    gap: 0.012,
    folds: 10,
    // Shallow: where the hem rises, deeper ones would break it into corners.
    depth: 0.006,
    // Calm at the hem alone, whose gold would show every corner.
    taut: (_angle, share) => 0.85 * smooth(0.72, 1, share),
    shade: 1,
    columns: 84,
    lines: 17,
    repeat: 1,
    squash: 0.78,
    // It rises all the way round from her back, or from behind it would have a corner at her side.
    hem: (angle, share) => 0.045 * share * smooth(-0.85, 0.85, Math.cos(angle)),
  })
  const coatTails = tails.cloth(700).ground(main, main, deep).folds(10, main, 0.09)
  // Its dark front is part of the coat: a skirt below it was squeezed to a crumpled strip whenever she lifted a leg.
  for (const way of [1, -1]) {
    const half = (corners: [number, number][]) => corners.map(([x, y]) => `${way > 0 ? x : 1 - x} ${y}`).join(', ')
    coatTails
      .shape(half([[-0.02, -0.1], [0.115, -0.1], [0.115, 0], [0.125, 1], [0.125, 1.1], [-0.02, 1.1]]), second, { edge: metal, thick: 0.018 }) // prettier-ignore
      .shape(half([[0.026, 0], [0.033, 0], [0.036, 1], [0.027, 1]]), main) // prettier-ignore
  }
  coatTails.line(0.987, 0.016, metal).line(0.93, 0.006, metal)

  // Fine, or wool would look out beside its trim on her shoulders.
  const lapels = edges(jacket, 0.004)
    .filter(({ long }) => long > 0.5)
    .map((rim) => sparing(rim))
  // They lie on the shoulders, with a fringe down the sleeves, and well down in front: on lifted arms they were crumbs.
  const withinRim: Cut = ([x, y, z]) => 0.027 - Math.hypot(Math.abs(x) - 0.112, (1.3 - y) * 0.55, (z - 0.003) * 0.55)
  const plates = shell({
    keep: [withinRim],
    loose: cut,
    // A raised plate: of a flat one, only the fringe is seen from beside her.
    gap: (at) => 0.0045 + 0.0075 * (1 - (1 - withinRim(at) / 0.027) ** 4),
    share: 0.9,
  })
  // Stiff: bent with the cloth, they would sink into a lifted shoulder in crumpled scraps. Between two bones, they would shrink.
  const epaulettes = map(plates, ({ at: [x] }) => ({ weights: { [`Bip001_${x > 0 ? 'L' : 'R'}_Shoulder`]: 1 } }))
  const golden = [
    ...edges(epaulettes).map((rim) => piping(rim, 0.004, metal)),
    // Fine and long enough to be a fringe of cords: of a few broad waves it was a frill.
    ...edges(epaulettes, 0.0014).map((rim) =>
      strip(
        // From behind her, too, it hangs from all of the outer half.
        pieceOf(rim, ([x]) => Math.abs(x) - 0.104),
        '-.002 .002, .007 .0052, .017 .0042, .0275 .0002',
        {
          color: deeper(metal, 0.1),
          wave: 0.0019,
          count: 200,
          // At its ends a lifted arm would leave a scrap of it.
          taper: true,
        },
      ),
    ),
  ]
  const boots = shoe({
    top: 'boot',
    high: 0.38,
    gap: 0.0065,
    // Close to her legs, or their rims would touch between her knees.
    flare: 0.001,
    color: second,
    panels: [[above(0.32), main]],
    sole: '#1d1a24',
    rim: metal,
    rimSize: 0.003,
    grow: 0.004,
  })
  const cuff = seam(bangle(0.344, 0.002).knots.slice(1), 0.0012, { ease: 1 })
  const strapped = shaftBelt(boots.surface, 0.13, 0.006, main)
  return {
    yifu: {
      parts: [
        [front, fabric(linen, pale)],
        [jacket, fabric(wool, main)],
        [arms, fabric(sleeve, main)],
        intoSleeve(0.281, 0.326, second),
        [tails.surface, fabric(coatTails, main)],
        [
          join(
            ...lapels.map((rim) =>
              piping(sunkOnCrest(shifted(pieceOf(rim, above(1.02)), 0, 0.0009), 0, 0.002), 0.0031, metal),
            ),
            // Behind her neck one would look in under it.
            ...lapels.map((rim) =>
              strip(
                pieceOf(rim, ([, , z]) => -0.018 - z),
                '0 .001, .002 -.012',
                { color: metal },
              ),
            ),
            piping(sunkOnCrest(shifted(evened(shirt.rim), -0.0005, 0.0012), 0.0012), 0.0026, metal),
            tinted(epaulettes, deeper(metal, 0.08)),
            // Beside her wrist one would look up the cuffs, as far as where they are red.
            lining('0 .0352 0, .32 .0352 0', second, 0.036),
            // Black within black, they would have no end.
            ...mouths.map((rim) => piping(shifted(evened(rim), 0, 0.0018), 0.0031, metal)),
            ...golden,
            ...[-1, 1].flatMap((side) =>
              buttons.map((y) => button(onBody(y, side * 0.55, 0.004, cut.field), { size: 0.0068, color: metal })),
            ),
            belt(1.006, [shirt.surface, jacket, tails.surface], {
              snug: true,
              color: second,
              edge: metal,
              wide: 0.0135,
              // The ends of the gold braid lie under it.
              thick: 0.0042,
              front: (at) =>
                button(shift(at, [0, 0, 0.003]), {
                  shape: 'square',
                  size: 0.0175,
                  color: metal,
                  core: second,
                  dome: 0.2,
                }),
            }),
            // From under her collar, and hardly wider below: it would be a cake.
            ...[0, 1, 2, 3].map((i) =>
              jabot(1.207 + i * 0.0215, 0.03 + i * 0.004, 0.0006 + i * 0.0008, metal, [shirt.surface]),
            ),
            charm(onBody(1.2625, 0, 0.0105, trunk, 0.5), 'gem', { ...palette, main: '#e8405a' }, 1.1),
          ),
          SOLID,
        ],
      ],
      covers: [shirt.cover, under.sleeve(0.3), under.skirt(1.01, 0.82)],
      chains: tails.chains,
    },
    xiezi: {
      parts: [
        [
          pair(
            boots.surface,
            strapped,
            roundShaft(join(boots.surface, strapped), 0.13, 0, (on) =>
              button(on, { shape: 'square', size: 0.0095, color: metal, core: second, dome: 0.25 }),
            ),
          ),
          SOLID,
        ],
      ],
      covers: [below(0.36)],
    },
    shoushi: {
      parts: [
        [
          pair(
            // Gathered at the bangle and, under the cuff of her coat, at a cord: over her wrist, a bent hand would crumple it.
            strip(cuff, '-.003 .0026, .005 .0042, .014 .0056, .024 .0056, .031 .003, .0345 -.0006', {
              color: '#ffffff',
              wave: 0.0014,
              count: 80,
            }),
            piping(bangle(0.31, 0.0022), 0.0029, metal),
            piping(bangle(0.344, 0.0035), 0.0045, deeper(metal)),
            charm(onArm(0.344, 0, 0.0092), 'gem', { ...palette, main: '#e8405a' }, 0.6),
          ),
          SOLID,
        ],
      ],
    },
  }
}
