import { startPlatform } from './server';

/** The platform alone, for an app that runs elsewhere: `PORT=4000 npx tsx local-platform/main.ts`. */
startPlatform({
  port: Number(process.env.PORT || 4000),
  key: process.env.EXPO_PUBLIC_SCRAMBLER_KEY,
  visitorToken: process.env.EXPO_PUBLIC_VISITOR_TOKEN,
  testMode: process.env.PLATFORM_TEST_MODE === 'true',
}).then(
  ({ url }) => console.log(`The local platform listens at ${url}`),
  (error: unknown) => {
    console.error(error);
    process.exitCode = 1;
  },
);
