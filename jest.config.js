// The app keeps India's time on every phone, and so do its tests on every machine.
process.env.TZ = 'Asia/Kolkata';

const esm = [
  'react-redux',
  '@reduxjs/toolkit',
  'immer',
  'redux',
  'redux-thunk',
  'reselect',
  'partysocket',
  'd3-shape',
  'd3-path',
];
const preset = require('jest-expo/jest-preset');

const app = {
  displayName: 'app',
  preset: 'jest-expo',
  // Some libraries come as .mjs only.
  transform: { '\\.mjs$': 'babel-jest' },
  setupFiles: [...preset.setupFiles, './jest.setup.js'],
  setupFilesAfterEnv: ['./jest.console.js'],
  transformIgnorePatterns: preset.transformIgnorePatterns.map((p) =>
    p.replace('(?!', `(?!${esm.join('|')}|`),
  ),
  testPathIgnorePatterns: ['/node_modules/', '/dist', '/e2e/', '/scripts/', '/local-platform/', '/artwork/'],
};

// The platform and the artwork are Node programs: they are tested without the phone's globals.
const platform = {
  displayName: 'platform',
  testEnvironment: 'node',
  setupFilesAfterEnv: ['./jest.console.js'],
  testMatch: ['<rootDir>/{local-platform,artwork}/**/*.test.ts'],
};

// A platform is seeded for many tests, which takes its time beside the type check and the lint.
module.exports = { projects: [app, platform], testTimeout: 30_000 };
