/*
 * Draws a terrace high above the clouds with towers rising behind it. One tower drawing is reused
 * at three sizes, and rows of clouds are laid between the towers to hide their feet. The list goes
 * from far to near, so moving a cloud row changes which towers it covers.
 */
import { box, cloud, dice, ellipse, fall, group, light, line, path, sky, sparkle, stage, sun } from '../brush'
import { banner, torch } from '../things'

export function tower() {
  // The windows and ledges are placed by their lower and upper edge. A window at -360 has sides up
  // to -394 and an arch pulled towards -412.
  const spire =
    path('M-70 0L-60-420H60L70 0z', '#5a5f9c') +
    path('M-70 0L-60-420H-20L-24 0z', '#7a80bd') +
    path('M-84-420H84V-450H-84z', '#8a90cc') +
    path('M-76-450L0-620L76-450z', '#b5534a') +
    path('M-76-450L0-620L8-606L-30-450z', '#d1705e') +
    line('M0-620V-664', '#f4d487', 5) +
    path('M0-664L44-650L0-636z', '#f2b63c') +
    [-360, -250, -140]
      .map(y => path(`M-12 ${y}V${y - 34}Q0 ${y - 52} 12 ${y - 34}V${y}z`, '#ffe9a0'))
      .join('') +
    [-300, -190, -80].map(y => path(`M-66 ${y}H66V${y + 12}H-66z`, '#6d73b0')).join('')
  // Seven clouds start 130 apart, from 0 to 780, so a row spans the width of 750 even after a
  // shift of up to 40.
  const sea = (y: number, seed: number, fill: string, opacity: number) => {
    // A new generator for each row keeps it independent of the others. Another `random` call per
    // cloud would shift the values of those after it.
    const random = dice(seed)
    return Array.from({ length: 7 }, (_, i) =>
      cloud(i * 130 + random(-40, 40), y + random(-16, 16), random(260, 400), fill, opacity),
    ).join('')
  }
  // The eight battlements are 54 wide with gaps of 54, from -40 to 770. The floor lines fan out
  // from steps of 92 to steps of 176, and the gaps between the cross lines grow from 48 to 78,
  // which makes the floor recede.
  return [
    sky('#141c4c', ['#3b4f9a', 0.34], ['#8fa3dc', 0.52], ['#f6cfc4', 0.62], '#f6cfc4'),
    sparkle(7, 70, [10, 620], '#fff'),
    sun(180, 700, 60, '#fff2d0', '#ffdcc8'),
    group(560, 1000, 0.42, spire),
    group(90, 980, 0.3, spire),
    sea(900, 3, '#fff', 0.6),
    group(410, 1030, 0.95, spire),
    sea(960, 5, '#f3eefc', 0.85),
    sea(1010, 8, '#fff', 0.95),
    box(1000, 1060, '#fff'),
    path('M-20 1052H770V1624H-20z', fall(['#a3a6d0', 0], ['#7c80b4', 0.3], ['#31376a', 1])),
    path('M-20 1042H770V1066H-20z', '#c9cbe8'),
    Array.from({ length: 8 }, (_, i) =>
      path(`M${i * 108 - 40} 1042V1004H${i * 108 + 14}V1042z`, i % 2 ? '#b4b7dc' : '#a9acd4'),
    ).join(''),
    [1104, 1152, 1212, 1290].map(y => line(`M-10 ${y}H760`, '#6a6ea6', 4, 'opacity=".55"')).join(''),
    [-4, -3, -2, -1, 0, 1, 2, 3, 4]
      .map(i => line(`M${375 + i * 92} 1066L${375 + i * 176} 1340`, '#6a6ea6', 4, 'opacity=".45"'))
      .join(''),
    ellipse(375, 1170, 210, 54, 'none', 'stroke="#e9d49a" stroke-width="7" opacity=".8"'),
    ellipse(375, 1170, 170, 42, 'none', 'stroke="#e9d49a" stroke-width="3" opacity=".7"'),
    stage('#fff4dc', 0.6),
    group(60, 1090, 0.9, torch('#ffb03c', light('#ffc46a'))),
    group(690, 1090, 0.9, torch('#ffb03c', light('#ffc46a'))),
    group(150, 1056, 0.75, banner('#5a6fd0', '#4053a8', '#f6dc98')),
    group(600, 1056, 0.75, banner('#5a6fd0', '#4053a8', '#f6dc98')),
  ]
}
