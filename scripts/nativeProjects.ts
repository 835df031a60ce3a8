import assert from 'node:assert/strict';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { autolinked } from '../e2e/linked';
import names from '../src/settings/names.json';
import { root, run } from './build';

/** Every right that the Android app asks for, and the call that needs it. Those that a library adds count too. */
const rights = {
  ACCESS_COARSE_LOCATION: 'attendance, evidence of field work',
  ACCESS_FINE_LOCATION: 'attendance, evidence of field work',
  ACCESS_NETWORK_STATE: 'pictures load again when the network is back',
  CAMERA: 'photos, QR codes',
  INTERNET: 'everything',
  POST_NOTIFICATIONS: 'push messages',
  READ_CALL_LOG: 'feedback after a call to a lead',
  READ_CONTACTS: 'prospects from the phone book',
  READ_EXTERNAL_STORAGE: 'reports in the downloads, before Android 13',
  RECORD_AUDIO: 'voice notes',
  USE_BIOMETRIC: 'the app lock',
  USE_FINGERPRINT: 'the app lock, before Android 9',
  WAKE_LOCK: 'push messages',
  WRITE_CONTACTS: 'asked for together with reading them',
  WRITE_EXTERNAL_STORAGE: 'reports in the downloads, before Android 13',
};

/** What an iPhone is told when the app, or a library that could, reaches for something of the user's. */
const reasons = [
  'Camera',
  'Contacts',
  'FaceID',
  'LocationAlwaysAndWhenInUse',
  'LocationAlways',
  'LocationWhenInUse',
  'Microphone',
  'Motion',
  'PhotoLibraryAdd',
  'PhotoLibrary',
];

const find = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, found]) => found!);
const permission = /<uses-permission\s[^>]*?"android\.permission\.(\w+)"(?![^>]*"remove")/g;

function libraryRights(): string[] {
  const { modules } = autolinked('resolve', 'android');
  const { dependencies } = autolinked('react-native-config', 'android');
  return [
    ...modules.flatMap(({ projects = [] }) => projects.map(({ sourceDir }) => sourceDir)),
    ...Object.values(dependencies).map(({ platforms }) => platforms.android.sourceDir),
  ]
    .map((folder) => join(folder, 'src/main/AndroidManifest.xml'))
    .flatMap((path) => (existsSync(path) ? find(readFileSync(path, 'utf8'), permission) : []));
}

const read = (path: string) => readFileSync(join(root, path), 'utf8');
const make = (env: Record<string, string> = {}, options: string[] = []) =>
  run('npx', ['expo', 'prebuild', '--no-install', '--clean', ...options], { CI: '1', ...env });

/** Makes the projects for Android Studio and Xcode, and reads there what the app may do on a phone. */
export async function checkProjects() {
  await make({
    GOOGLE_SERVICE_INFO_PLIST: './native/GoogleService-Info.plist',
    ANDROID_KEYSTORE: 'upload.jks',
    ANDROID_KEYSTORE_PASSWORD: "it's",
    ANDROID_KEY_ALIAS: 'upload',
  });
  const project = names.app.replaceAll(' ', '');
  const ios = `ios/${project}`;
  assert.match(
    read(`${ios}/Info.plist`),
    /UIBackgroundModes<\/key>\s*<array>\s*<string>remote-notification</,
  );
  assert.match(read(`${ios}/${project}.entitlements`), /aps-environment/, 'push messages need their right');

  const releaseKey = /signingConfig signingConfigs\.release/;
  const script = 'android/app/build.gradle';
  assert.match(read(script), releaseKey);
  assert.match(
    read(script),
    /storeFile file\('\/.*\/upload\.jks'\)\s+storePassword 'it\\'s'\s+keyAlias 'upload'/,
  );

  await make();
  assert.doesNotMatch(read(script), releaseKey);
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  const blocked = new Set(find(manifest, /"android\.permission\.(\w+)" tools:node="remove"/g));
  const asked = new Set([...find(manifest, permission), ...libraryRights()]);
  assert.deepEqual([...asked].filter((name) => !blocked.has(name)).toSorted(), Object.keys(rights));
  assert.match(manifest, /default_notification_icon" android:resource="@drawable\/notification_icon"/);
  assert.ok(existsSync(join(root, 'android/app/src/main/res/drawable/notification_icon.xml')));

  const info = read(`${ios}/Info.plist`);
  // A phone's app has from the start what the browser fetches.
  const fonts = read('src/platform/fonts.web.ts');
  const application = read('android/app/src/main/java/com/sennor/talvowealth/MainApplication.kt');
  // Else a save whose answer is lost would be made twice.
  assert.match(application, /requests\.sendOnce\(\)\s+loadReactNative\(this\)/);
  assert.match(read('android/app/src/main/java/requests/SendOnce.kt'), /^package requests$/m);
  assert.match(read('android/gradle.properties'), /^org\.gradle\.jvmargs=.*MaxMetaspaceSize=1536m$/m);
  assert.deepEqual(
    find(application, /addCustomFont\(this, "(.*?)"/g),
    find(fonts, /(Poppins[\w-]*)'?: require/g),
  );
  assert.deepEqual(find(info, /<string>(.*\.ttf)</g), find(fonts, /(Poppins[^/]+\.ttf)'\)/g));
  assert.deepEqual(find(info, /<key>NS(\w+)UsageDescription<\/key>/g), reasons);
  assert.doesNotMatch(info, /UIBackgroundModes/);
  assert.deepEqual(find(read(`${ios}/${project}.entitlements`), /<key>(.*?)<\/key>/g), []);
  // Without these two the app ends at its launch: Xcode 27 demands scenes, the push library a key of this shape.
  assert.match(info, /<key>UIApplicationSceneManifest<\/key>/);
  assert.match(read(`${ios}/GoogleService-Info.plist`), /<key>API_KEY<\/key>\s*<string>A[\w-]{38}<\/string>/);
}
