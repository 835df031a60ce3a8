import { chasedPose, followingPose, titleOpacity } from './headerMotion';

const poses = { followingPose, chasedPose };

test.each([
  ['followingPose', 200, [187.5, 0.795, 30, 17.5]],
  ['followingPose', 900, [175, 0.59, 60, 35]],
  ['followingPose', -100, [206.25, 1.3, -15, -8.75]],
  ['chasedPose', 21, [190, 0.974, 3.153, 1.842]],
  ['chasedPose', 900, [175, 0.59, 60, 35]],
  ['chasedPose', -100, [200, 1.125, 0, 0]],
] as const)('%s at %d', (pose, offset, expected) => {
  expect(Object.values(poses[pose](offset, 200))).toEqual(expected.map((value) => expect.closeTo(value)));
});

test('the title is gone before the header has passed', () => {
  expect([-50, 67.5, 135, 300].map((offset) => titleOpacity(offset, 200, 24))).toEqual([1, 0.5, 0, 0]);
});
