/*
 * Paints the busts that portraits show. A table maps the name of each kind to a painter, which
 * gets a Figure to draw on, a Random for its choices and a Look with the palette's colours.
 * Painters return nothing: they add shapes to the figure's drawing, back to front, around x = 0.
 * Two helpers hold what some painters share, a canine head and the features of a human face. The
 * Random is one running sequence, so adding, dropping or moving a draw can change the portraits of
 * existing ids.
 */
import type { Random } from '../../random'
import { darker, lighter, mix } from '../colour'
import type { Figure } from './figure'

/** What a portrait may wear: cloth, a colour beside it, and what shines. */
export interface Look {
  cloth: string
  trim: string
  shine: string
}

const skins = ['#f6d3b8', '#e8b48e', '#c98d62', '#9a623f', '#6d4430']
const hairs = ['#2b2124', '#5a3424', '#a3552b', '#d9a441', '#e8e2da', '#7a2f4a', '#2f6f73']
const dark = '#15161c'

/**
 * The head comes after the ears to hide their roots, and the cheeks lie on the head. Only the left
 * cheek is written; its tip is at (0, 424), the head's lowest point, where it meets its mirrored
 * twin.
 */
function canine(figure: Figure, coat: string, belly: string, ear: string) {
  figure
    .solid('M-150 522C-150 430 -100 390 -60 352H60C100 390 150 430 150 522Z', darker(coat, 0.12))
    .solid('M-74 522Q-60 430 0 382Q60 430 74 522Z', darker(belly, 0.08))
    .pair('M-138 214C-168 150 -168 92 -150 48C-106 72 -66 106 -44 150Z', coat)
    .pair('M-130 176C-144 140 -146 110 -138 82C-112 98 -88 122 -74 148Z', ear)
    .solid(
      'M0 132C66 132 118 160 134 210C142 244 158 268 188 290C164 298 146 302 128 304C96 356 50 398 0 424C-50 398 -96 356 -128 304C-146 302 -164 298 -188 290C-158 268 -142 244 -134 210C-118 160 -66 132 0 132Z',
      coat,
    )
    .pair(
      'M-188 290C-150 274 -100 268 -62 292C-34 316 -20 360 0 424C-50 398 -96 356 -128 304C-146 302 -164 298 -188 290Z',
      belly,
      0.14,
    )
    .pair('M-96 244Q-62 218 -36 262Q-64 276 -96 244Z', dark, 0)
    .solid('M-24 388Q0 374 24 388Q20 418 0 426Q-20 418 -24 388Z', dark, 0)
  // Glints are not mirrored: -68 would give 68, but the right one stands at 56. Both thus lie left
  // of the middle of their eyes, -66 and 66, in keeping with light from the left.
  for (const x of [-68, 56]) figure.drawing.circle(x, 244, 5, '#ffffff')
}

/**
 * portrait.ts looks for these keys in the id and takes the first that fits, or else lets the
 * generator pick one. They must be lower case to be found, and a new, renamed or moved key can
 * change the portraits of existing ids.
 */
export const kinds = {
  fox: (figure: Figure, random: Random) => {
    const coat = random.pick(['#e8743b', '#d9623a', '#f08a4b', '#cfd6de'])
    canine(figure, coat, '#fff3e6', darker(coat, 0.6))
  },
  wolf: (figure: Figure, random: Random) => {
    const coat = random.pick(['#5f6b7c', '#3d4454', '#8d97a5', '#6f5c55'])
    canine(figure, coat, lighter(coat, 0.72), darker(coat, 0.5))
  },
  cat: (figure: Figure, random: Random, { shine }: Look) => {
    const coat = random.pick(['#2e3040', '#e3a25a', '#f2e8dc', '#7d8496', '#4a3440'])
    // Repeats two of the coats above literally, so a change there must be made here too. Dark
    // coats get a muzzle lighter by 0.16 and eyes in the plain shine colour; the others get 0.6
    // and eyes half mixed with green.
    const isDark = ['#2e3040', '#4a3440'].includes(coat)
    figure
      .solid('M-140 522C-150 440 -110 388 -70 350H70C110 388 150 440 140 522Z', darker(coat, 0.1))
      .pair('M-146 230C-160 160 -150 96 -132 64C-92 86 -56 118 -36 156Z', coat)
      .pair('M-130 184C-136 148 -132 118 -124 100C-100 114 -78 134 -66 154Z', '#e59a93')
      .solid(
        'M0 138C96 138 158 194 158 268C158 340 92 394 0 394C-92 394 -158 340 -158 268C-158 194 -96 138 0 138Z',
        coat,
      )
      .solid(
        'M0 306C40 306 66 328 58 356C48 384 24 394 0 394C-24 394 -48 384 -58 356C-66 328 -40 306 0 306Z',
        lighter(coat, isDark ? 0.16 : 0.6),
        0.1,
      )
      .disc(-66, 256, 35, 32, isDark ? shine : mix(shine, '#6fae5b', 0.5), 0.06)
      .disc(-66, 256, 10, 28, dark, 0)
      .solid('M-15 316H15L0 334Z', '#d9736f', 0.1)
      .lines('M0 334Q-4 352 -24 350', dark, 5)
      .lines('M-84 330L-176 314M-84 342L-178 348M-82 354L-168 380', lighter(coat, 0.55), 3, 'opacity="0.8"')
      .line('M-22 152V190M0 148V200M22 152V190', darker(coat, 0.35), 10)
    for (const x of [-76, 56]) figure.drawing.circle(x, 244, 7, '#ffffff')
  },
  owl: (figure: Figure, random: Random, { shine }: Look) => {
    const coat = random.pick(['#8a5a3c', '#5d6478', '#b98a5a', '#e6e0d6'])
    figure
      .solid(
        'M0 110C110 110 172 190 176 300C180 400 190 470 176 522H-176C-190 470 -180 400 -176 300C-172 190 -110 110 0 110Z',
        coat,
      )
      .pair('M-150 206C-178 140 -176 92 -160 58C-128 96 -80 116 -18 128Z', darker(coat, 0.15))
    // Every other row moves by 28, half the spacing of 56, so that the loops are staggered. Row 0
    // has its centres from -126 to 98 and row 1 from -98 to 126. No row is symmetrical by itself,
    // hence line() and not the mirroring lines().
    for (let row = 0; row < 3; row++) {
      for (let x = -2; x <= 2; x++) {
        const [cx, cy] = [x * 56 + (row % 2) * 28 - 14, 408 + row * 40]
        figure.line(`M${cx - 18} ${cy}Q${cx} ${cy + 28} ${cx + 18} ${cy}`, lighter(coat, 0.4), 7)
      }
    }
    // The outer left disc reaches x = 14 and its twin -14, so they overlap in the middle; beak and
    // brow come later and lie over part of that. eyes() sets both sides itself from one positive
    // x.
    figure
      .disc(-70, 246, 84, 84, lighter(coat, 0.55), 0.1)
      .disc(-66, 250, 50, 50, shine, 0.08)
      .eyes(64, 250, 31)
      .solid('M0 258C18 280 24 304 0 342C-24 304 -18 280 0 258Z', '#f0a13a')
      .solid('M0 226L-40 138Q0 160 40 138Z', darker(coat, 0.25))
  },
  raven: (figure: Figure, random: Random, { shine }: Look) => {
    const coat = random.pick(['#262a3a', '#33263f', '#1f3440'])
    figure
      .solid(
        'M0 92C92 92 142 160 140 250C138 330 178 420 196 522H-196C-178 420 -138 330 -140 250C-142 160 -92 92 0 92Z',
        coat,
      )
      .pair('M-150 380L-206 470L-168 458L-190 522H-110Z', darker(coat, 0.25))
      .pair('M-60 400L-96 470L-66 462L-78 522H0V380Z', lighter(coat, 0.08))
      .disc(-68, 214, 25, 25, shine, 0)
      .eyes(68, 214, 15)
      .solid(
        'M0 214C42 222 56 262 44 300C32 344 14 376 0 404C-14 376 -32 344 -44 300C-56 262 -42 222 0 214Z',
        '#59606f',
      )
      .line('M0 262V392', '#20242f', 5)
      .lines('M-20 256q-8 6 -10 16', '#20242f', 6)
      .solid('M-10 94L-30 40L-4 66L10 26L18 70L44 52L26 98Z', coat)
  },
  hood: (figure: Figure, random: Random, { cloth, trim, shine }: Look) => {
    figure
      .solid('M-232 522C-226 430 -160 400 -120 372H120C160 400 226 430 232 522Z', darker(cloth, 0.18))
      .solid(
        'M4 34C112 56 176 166 172 290C170 356 136 414 92 440H-92C-136 414 -170 356 -172 290C-176 190 -112 88 4 34Z',
        cloth,
      )
      .solid(
        'M0 128C78 128 116 196 114 276C112 352 60 410 0 424C-60 410 -112 352 -114 276C-116 196 -78 128 0 128Z',
        darker(trim, 0.08),
      )
      .solid(
        'M0 146C66 146 98 206 96 278C94 346 50 394 0 406C-50 394 -94 346 -96 278C-98 206 -66 146 0 146Z',
        '#121219',
        0,
      )
    // The skin is drawn from the generator only when a face is shown. No draw follows in this
    // painter, so the two branches cannot shift any later choice.
    if (random.chance(0.5)) figure.embers(38, 276, 13, shine)
    else {
      const skin = random.pick(skins)
      // The gradient starts in the colour of the opening, so the face fades into the shadow
      // without an upper edge. Its middle stop falls at 240 + 0.55 * 120 = 306.
      const face = figure.drawing.vertical(240, 360, [
        [0, '#121219'],
        [0.55, mix(skin, '#121219', 0.35)],
        [1, skin],
      ])
      figure.drawing.path('M-66 236H66C70 320 40 384 0 392C-40 384 -70 320 -66 236Z', face)
      figure
        .line('M-20 352Q0 362 20 352', darker(skin, 0.55), 5)
        .line('M-5 316q5 6 10 0', darker(skin, 0.5), 4)
    }
    figure.disc(0, 440, 21, 21, shine).disc(0, 440, 10, 10, darker(shine, 0.3))
  },
  knight: (figure: Figure, random: Random, { trim, shine }: Look) => {
    const steel = random.pick(['#aab4c2', '#8793a6', '#c2b8a6', '#5c6578'])
    // The plume comes first so that the helmet covers its foot. The embers come after the eye
    // slits, which would otherwise hide them.
    figure
      .solid('M20 92C-30 30 40 -8 112 10C180 28 196 100 182 176C164 128 110 106 30 108Z', trim)
      .shoulders(darker(steel, 0.22), 392)
      .pair('M-212 470C-216 420 -170 396 -110 404C-92 430 -104 470 -120 522H-212Z', steel)
      .solid(
        'M0 84C96 84 148 160 146 262C144 350 96 410 0 440C-96 410 -144 350 -146 262C-148 160 -96 84 0 84Z',
        steel,
      )
      .solid('M-11 84H11V440H-11Z', lighter(steel, 0.35))
      .solid('M-150 224Q0 190 150 224L146 292Q0 258 -146 292Z', darker(steel, 0.28))
      .pair('M-128 236Q-70 220 -20 220V246Q-70 246 -126 262Z', '#0d0e14', 0)
      .embers(66, 238, 8, shine)
    // Just the left-hand holes are listed: disc() mirrors any x other than 0, so five entries give
    // ten holes.
    for (const [x, y] of [
      [-44, 322],
      [-70, 316],
      [-44, 348],
      [-70, 342],
      [-44, 374],
    ])
      figure.disc(x, y, 6, 6, '#171922', 0)
  },
  astronaut: (figure: Figure, random: Random, { trim, shine }: Look) => {
    const suit = random.pick(['#eef0f4', '#f0b35a', '#d9dee6'])
    const { drawing } = figure
    figure
      .shoulders(suit, 392, 225)
      .solid('M-120 404H120L134 444H-134Z', trim)
      .disc(0, 236, 174, 174, suit)
      .pair('M-196 206a20 20 0 0 1 34 0v62a20 20 0 0 1 -34 0Z', trim)
    const glass = drawing.linear(
      [-120, 130],
      [120, 340],
      [
        [0, mix(shine, '#2b3f7a', 0.35)],
        [0.45, '#232a5c'],
        [1, '#0c1030'],
      ],
    )
    // Used twice, as the glass and as the clip for what is seen in it, so that the two cannot
    // drift apart.
    const visor =
      'M0 124C88 124 134 168 134 234C134 306 80 342 0 342C-80 342 -134 306 -134 234C-134 168 -88 124 0 124Z'
    drawing.path(visor, glass)
    drawing.group(drawing.clip(visor), () => {
      // Each star takes three draws, in the order x, y, radius. The box they fall in has corners
      // outside the rounded visor, and the clip cuts off what lands there.
      for (let star = 0; star < 24; star++)
        drawing.circle(
          random.between(-120, 120),
          random.between(130, 330),
          random.between(1, 3),
          '#ffffff',
          'opacity="0.85"',
        )
      // Covers the stars behind it. The gradient's centre lies 16 left of and 18 above the
      // circle's, which puts the light on the same side as on the rest of the figure.
      drawing.circle(
        52,
        292,
        46,
        drawing.radial(36, 274, 70, [
          [0, lighter(trim, 0.5)],
          [1, darker(trim, 0.4)],
        ]),
      )
      drawing.ellipse(
        52,
        292,
        78,
        15,
        'none',
        `stroke="${lighter(shine, 0.4)}" stroke-width="6" transform="rotate(-18 52 292)"`,
      )
    })
    drawing.stroke('M-108 200Q-92 152 -36 144', '#ffffff', 12, 'opacity="0.75"')
  },
  witch: (figure: Figure, random: Random, { cloth, trim, shine }: Look) => {
    const [skin, hair] = [random.pick(skins), random.pick(hairs)]
    // Long hair goes behind neck and head, the two side locks in front. face() has to follow the
    // head it draws on, and the hat comes after both so that its brim covers the top of the
    // forehead.
    figure
      .shoulders(darker(cloth, 0.1), 412)
      .solid('M-112 210C-150 300 -140 400 -118 470L-40 420H40L118 470C140 400 150 300 112 210Z', hair)
      .solid('M-34 350H34V424Q0 446 -34 424Z', darker(skin, 0.16))
      .solid('M-84 200H84C92 300 56 372 0 384C-56 372 -92 300 -84 200Z', skin, 0.12)
      .pair('M-88 200C-60 250 -96 300 -96 356C-120 300 -118 240 -100 200Z', hair)
    face(figure, skin, random, 286)
    figure
      .solid('M-206 232C-130 170 130 170 206 232C130 262 -130 262 -206 232Z', darker(cloth, 0.25))
      .solid(
        'M-104 208C-70 150 -50 80 -6 8C30 -14 62 6 92 40C60 34 46 50 56 84C74 140 92 176 104 208C40 226 -40 226 -104 208Z',
        cloth,
      )
      .solid('M-104 208C-40 226 40 226 104 208L94 176C36 192 -36 192 -92 176Z', trim)
      .solid('M-20 176H20V216H-20Z', shine, 0.12)
  },
  robot: (figure: Figure, random: Random, { trim, shine }: Look) => {
    const shell = random.pick(['#d8dde6', '#f0c35a', '#7fb5b0', '#c9705a'])
    const { drawing } = figure
    figure
      .shoulders(darker(shell, 0.25), 418)
      .solid('M-46 374H46V430H-46Z', '#3b4252')
      .line('M0 96V46', '#4a5264', 10)
      .disc(0, 40, 19, 19, shine)
      .pair('M-184 214a24 24 0 0 1 30 -24V300a24 24 0 0 1 -30 -24Z', trim)
      .solid(
        'M-100 96H100C140 96 160 120 160 156V322C160 360 138 384 100 384H-100C-138 384 -160 360 -160 322V156C-160 120 -140 96 -100 96Z',
        shell,
      )
      .solid(
        'M-92 142H92C112 142 122 154 122 174V282C122 304 112 316 92 316H-92C-112 316 -122 304 -122 282V174C-122 154 -112 142 -92 142Z',
        '#171c2b',
        0.3,
      )
    // Drawn once before the loop, so that both eyes take the same shape: 0 is round, 1 an arch and
    // 2 a rounded square. The glow is painted first and stays behind them.
    const mood = random.whole(0, 2)
    for (const x of [-56, 56]) {
      drawing.glow(x, 220, 60, shine, 0.6)
      if (mood === 0) drawing.circle(x, 220, 22, lighter(shine, 0.45))
      if (mood === 1) drawing.stroke(`M${x - 22} 228Q${x} 196 ${x + 22} 228`, lighter(shine, 0.45), 12)
      if (mood === 2)
        drawing.add(
          `<rect x="${x - 20}" y="200" width="40" height="40" rx="8" fill="${lighter(shine, 0.45)}"/>`,
        )
    }
    figure
      .line('M-30 278Q0 296 30 278', lighter(shine, 0.45), 8)
      .lines('M-70 350H-40', darker(shell, 0.35), 8)
  },
  plague: (figure: Figure, random: Random, { cloth, trim, shine }: Look) => {
    const leather = random.pick(['#6f4c36', '#3f3a40', '#d8cfbf'])
    figure
      .solid('M-220 522C-214 440 -150 410 -110 380H110C150 410 214 440 220 522Z', darker(cloth, 0.2))
      .solid(
        'M0 90C106 90 158 176 156 284C154 350 130 410 88 440H-88C-130 410 -154 350 -156 284C-158 176 -106 90 0 90Z',
        cloth,
      )
      .solid(
        'M0 142C72 142 108 190 106 262C104 330 60 372 0 380C-60 372 -104 330 -106 262C-108 190 -72 142 0 142Z',
        leather,
      )
      .solid(
        'M0 236C44 240 62 280 52 326C42 388 18 440 -4 486C-24 440 -44 388 -52 326C-62 280 -44 240 0 236Z',
        lighter(leather, 0.14),
      )
      .line('M-40 300Q0 316 40 300M-38 344Q0 358 36 344', darker(leather, 0.5), 5)
      .disc(-54, 228, 39, 39, trim)
      .disc(-54, 228, 28, 28, '#14151c', 0)
      .embers(54, 228, 11, shine)
      .solid('M-170 152C-90 118 90 118 170 152C100 176 -100 176 -170 152Z', '#23232b')
      .solid('M-96 146C-96 90 -84 56 -70 40H70C84 56 96 90 96 146C40 160 -40 160 -96 146Z', '#2c2c36')
      .solid('M-97 126C-40 140 40 140 97 126V146C40 160 -40 160 -97 146Z', trim)
  },
  skull: (figure: Figure, random: Random, { cloth, shine }: Look) => {
    const bone = random.pick(['#efe6d2', '#dfe4e8', '#e6d2b0'])
    // The crack is a single line() on the right; lines() would repeat it on the left. The gaps
    // between the teeth are already written across the middle, from -48 to 48.
    figure
      .shoulders(darker(cloth, 0.1), 416)
      .solid(
        'M0 82C104 82 160 150 156 238C154 282 136 306 116 322V352C116 368 106 376 92 376H-92C-106 376 -116 368 -116 352V322C-136 306 -154 282 -156 238C-160 150 -104 82 0 82Z',
        bone,
        0.16,
      )
      .solid('M-80 366H80L66 430Q0 450 -66 430Z', darker(bone, 0.1), 0.16)
      .pair(
        'M-112 236C-112 200 -84 186 -58 194C-32 202 -26 232 -36 262C-44 286 -78 290 -96 276C-106 268 -112 254 -112 236Z',
        '#1b1620',
        0,
      )
      .embers(68, 240, 12, shine)
      .solid('M0 276L22 322Q0 314 -22 322Z', '#1b1620', 0)
      .line('M-70 380H70M-48 356V406M-24 356V412M0 356V414M24 356V412M48 356V406', '#3a3038', 6)
      .line('M60 100L44 132L62 150L48 172', darker(bone, 0.4), 5)
  },
  pumpkin: (figure: Figure, random: Random, { cloth, shine }: Look) => {
    const rind = random.pick(['#ee8430', '#d96a2a', '#e8d9b8'])
    const glow = mix(shine, '#ffd25a', 0.6)
    // Ribs run from the outside in, each covering the inner part of the one before: their left
    // edges are at -192, -140 and -70. The first two discs are mirrored and the one at 0 is not,
    // so three calls give five ribs.
    figure
      .shoulders(cloth, 416)
      .solid('M-18 130C-20 90 -6 60 30 46L50 72C28 84 22 104 24 132Z', '#5c7a3a')
      .disc(-104, 264, 88, 126, darker(rind, 0.12))
      .disc(-52, 262, 88, 142, rind)
      .disc(0, 262, 70, 148, lighter(rind, 0.12))
    figure.drawing.glow(0, 290, 190, glow, 0.45)
    // The second path is half a nose with its straight side on x = 0; the mirrored twin completes
    // it.
    for (const path of ['M-118 214L-44 236L-60 268Q-96 276 -118 214Z', 'M-12 282L0 262V290Z'])
      figure.pair(path, glow, 0)
    figure.solid(
      'M-122 306Q-64 334 -44 330L-34 350L-16 336H16L34 350L44 330Q64 334 122 306Q104 386 40 394L28 372L8 398H-8L-28 372L-40 394Q-104 386 -122 306Z',
      glow,
      0,
    )
  },
  reader: (figure: Figure, random: Random, { cloth, trim }: Look) => {
    const [skin, hair] = [random.pick(skins), random.pick(hairs)]
    // One number decides the hair behind the head, the fringe and the beard: 0 is long, 1 a bun, 2
    // curls, 3 the fringe alone and 4 a beard. It also indexes the fringe list, which needs an
    // entry for every number that can be drawn here.
    const style = random.whole(0, 4)
    const long = 'M-120 190C-150 290 -150 400 -122 474H122C150 400 150 290 120 190Z'
    if (style === 0) figure.solid(long, hair)
    if (style === 1) figure.disc(0, 78, 50, 46, hair)
    if (style === 2)
      for (const [x, y, size] of [
        [-112, 150, 52],
        [-128, 216, 48],
        [-70, 104, 54],
        [-116, 276, 40],
      ])
        figure.disc(x, y, size, size, hair)
    figure
      .shoulders(cloth, 412)
      .solid('M-40 346H40V418Q0 452 -40 418Z', darker(skin, 0.18))
      .pair('M-60 412L-40 398Q-20 436 0 442V470Q-44 452 -60 412Z', trim)
      .disc(-100, 266, 17, 26, darker(skin, 0.06))
      .solid(
        'M0 120C74 120 104 176 100 256C96 332 52 380 0 384C-52 380 -96 332 -100 256C-104 176 -74 120 0 120Z',
        skin,
        0.12,
      )
    face(figure, skin, random, 268)
    const fringe = [
      'M0 96C96 96 130 160 116 262C104 232 92 206 78 192C30 200 -30 190 -64 168C-84 194 -100 226 -116 262C-130 160 -96 96 0 96Z',
      'M0 102C82 102 116 150 110 232C92 190 50 172 0 172C-50 172 -92 190 -110 232C-116 150 -82 102 0 102Z',
      'M0 84C82 84 118 140 108 222C88 196 54 178 0 180C-54 178 -88 196 -108 222C-118 140 -82 84 0 84Z',
      'M-112 236C-128 130 -60 78 26 86C104 92 126 160 112 236C104 206 96 190 84 176C40 186 -30 176 -60 146C-88 168 -104 200 -112 236Z',
      'M-108 206C-112 140 -70 104 -20 100C-8 78 52 72 78 104C108 120 116 160 108 206C98 184 88 172 74 164L-74 164C-90 174 -100 188 -108 206Z',
    ]
    figure.solid(fringe[style], hair)
    // The beard covers the mouth that face() has drawn, which starts at y = 334, so another mouth
    // is drawn on top of it.
    if (style === 4)
      figure
        .solid(
          'M-98 268C-96 350 -56 412 0 416C56 412 96 350 98 268C84 316 60 326 34 322Q0 312 -34 322C-60 326 -84 316 -98 268Z',
          hair,
        )
        .line('M-20 346Q0 356 20 346', darker(skin, 0.6), 5)
    // The rings have radius 27 about x = -43 and 43 at y = 268, where face() was told to put the
    // eyes. If the face moves, these must move too.
    if (random.chance(0.35))
      figure.line(
        'M-70 268a27 27 0 1 0 54 0a27 27 0 1 0 -54 0M16 268a27 27 0 1 0 54 0a27 27 0 1 0 -54 0M-16 264Q0 256 16 264',
        '#2a2b33',
        6,
      )
  },
}

/**
 * Here y is the height of the eyes and the other features hang from it: with 268 the brows start
 * at 241 and the mouth at about 334. Call it after the head is painted and before hair or a hat
 * that should cover it. It takes one draw, for the mouth, which comes before whatever the caller
 * draws next.
 */
function face(figure: Figure, skin: string, random: Random, y: number) {
  const mark = darker(skin, 0.62)
  figure
    .eyes(43, y, 9.5, '#1c1b22')
    .lines(`M-62 ${y - 27}Q-44 ${y - 38} -26 ${y - 29}`, mark, 7)
    .line(`M-3 ${y + 8}Q-12 ${y + 34} 4 ${y + 36}`, mix(skin, mark, 0.45), 5)
    .line(
      random.pick([
        `M-22 ${y + 66}Q0 ${y + 82} 24 ${y + 62}`,
        `M-18 ${y + 68}H18`,
        `M-20 ${y + 66}Q4 ${y + 78} 26 ${y + 58}`,
      ]),
      mark,
      6,
    )
  for (const x of [-64, 64]) figure.drawing.ellipse(x, y + 36, 17, 10, '#e8604c', 'opacity="0.22"')
}
