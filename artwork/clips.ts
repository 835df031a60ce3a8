/**
 * `npx tsx artwork/clips.ts` films the videos that the local platform plays: one for each thing that the firm
 * advertises, and a lesson. It needs ffmpeg, so the results are committed.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdir } from 'node:fs/promises';
import path from 'node:path';

import { backdrop } from './backdrops';
import { mix, TINT } from './colour';
import { advertParts, text } from './prints';
import { prop } from './props';
import { paint } from './render';
import { ground, spark } from './stage';
import { box, dot, group, page, place, resetIds } from './svg';
import { THEMES, type Theme } from './themes';

const RATE = 15;
const folder = path.join(__dirname, '../local-platform/samples');

type Clip = { width: number; height: number; seconds: number; draw: (second: number) => string };

const within = (value: number) => Math.min(1, Math.max(0, value));
/** From 0 to 1 in half a second from `start` on, quick first. */
const entry = (second: number, start: number) => 1 - (1 - within((second - start) * 2)) ** 3;
const shown = (share: number, drawing: string, dx = 0, dy = 0) =>
  share > 0
    ? `<g opacity="${share.toFixed(3)}" transform="translate(${((1 - share) * dx).toFixed(2)} ${((1 - share) * dy).toFixed(2)})">${drawing}</g>`
    : '';
/** Grows from its middle. */
const grown = (share: number, x: number, y: number, drawing: string) =>
  share > 0 ? group(`translate(${x} ${y}) scale(${share.toFixed(4)}) translate(${-x} ${-y})`, drawing) : '';

/** All slogans of a theme, one after the other, over its moving picture. */
function advertClip(theme: Theme, number: number): Clip {
  const [width, height, turn] = [432, 480, 2.6];
  const frame = { width, height, tint: theme.tint, deep: true, left: false, objects: [], number };
  return {
    width,
    height,
    seconds: turn * theme.titles.length,
    draw(second) {
      const at = Math.min(Math.floor(second / turn), theme.titles.length - 1);
      const [local, words] = [second - at * turn, theme.titles[at]];
      const leave = at < theme.titles.length - 1 ? 1 - within((local - turn + 0.3) * 4) : 1;
      const parts = advertParts(frame, { words });
      const bob = Math.sin(second * 2.2) * 4;
      return (
        parts.ground +
        shown(0.55 + 0.45 * Math.sin(second * 3), parts.sparks) +
        shown(entry(local, 0.1) * leave, parts.first, -40) +
        shown(entry(local, 0.35) * leave, parts.second, -40) +
        shown(entry(second, 0.6), parts.sub, 0, 12) +
        group(
          `translate(0 ${bob.toFixed(2)})`,
          grown(entry(second, 0.2), width / 2, height * 0.68, parts.objects),
        ) +
        parts.foot
      );
    },
  };
}

const LESSON = {
  title: 'Insurance in short',
  points: ['Many pay a little', 'A few suffer a great loss', 'Nobody bears it alone'],
  pictures: ['coins', 'umbrella', 'family'],
};

const lessonClip: Clip = {
  width: 640,
  height: 360,
  seconds: 8,
  draw(second) {
    const [width, height, tint] = [640, 360, 'sky'] as const;
    const strong = mix(TINT[tint][1], '#0A2E45', 0.55);
    const board = entry(second, 0.3);
    const row = (point: string, index: number) => {
      const [share, y] = [entry(second, 1.4 + index * 1.7), 132 + index * 62];
      return (
        grown(
          share,
          282,
          y - 6,
          dot(282, y - 6, 23, TINT[tint][0]) + place(282, y - 6, 34, prop(LESSON.pictures[index] ?? 'star')),
        ) + shown(share, text(320, y, point, { size: 18, colour: strong }), 24)
      );
    };
    return (
      backdrop({ width, height, tint, deep: true, left: false, objects: [], number: 3 }) +
      shown(
        board,
        box(236, 38, 376, 262, 18, '#fff') +
          text(262, 82, LESSON.title, { size: 25, colour: strong, weight: 700 }) +
          box(262, 94, 56, 4, 2, '#c9d83e'),
        0,
        20,
      ) +
      LESSON.points.map(row).join('') +
      ground(122, 322, 70) +
      group(
        `translate(0 ${(Math.sin(second * 2) * 2).toFixed(2)})`,
        place(122, 196, 262, prop('lady-point')),
      ) +
      spark(222, 44, 7 + Math.sin(second * 3) * 3, '#FFF3B8') +
      box(0, height - 6, (width * second) / 8, 6, 0, '#c9d83e')
    );
  },
};

async function film(name: string, { width, height, seconds, draw }: Clip) {
  const size = ['-f', 'rawvideo', '-pix_fmt', 'rgb24', '-s', `${width}x${height}`, '-r', String(RATE)];
  const coding = '-an -c:v libx264 -preset veryslow -crf 27 -pix_fmt yuv420p -movflags +faststart'.split(' ');
  const file = path.join(folder, `${name}.mp4`);
  const coder = spawn('ffmpeg', ['-loglevel', 'error', '-y', ...size, '-i', '-', ...coding, file], {
    stdio: ['pipe', 'inherit', 'inherit'],
  });
  const done = once(coder, 'exit');
  for (let frame = 0; frame < seconds * RATE; frame += 1) {
    resetIds();
    // oxlint-disable-next-line no-await-in-loop -- the frames follow each other
    const picture = await paint(page(width, height, draw(frame / RATE)), 1);
    // oxlint-disable-next-line no-await-in-loop
    const pixels = await picture.flatten({ background: '#fff' }).raw().toBuffer();
    // oxlint-disable-next-line no-await-in-loop
    if (!coder.stdin.write(pixels)) await once(coder.stdin, 'drain');
  }
  coder.stdin.end();
  await done;
}

async function main() {
  await mkdir(folder, { recursive: true });
  const only = process.argv.slice(2);
  const clips: Record<string, Clip> = { lesson: lessonClip };
  for (const [number, theme] of THEMES.entries()) clips[`advert-${number}`] = advertClip(theme, number);
  for (const [name, clip] of Object.entries(clips)) {
    // oxlint-disable-next-line no-await-in-loop -- one film at a time
    if (!only.length || only.includes(name)) await film(name, clip);
  }
}
void main();
