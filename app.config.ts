import { cpSync, mkdirSync } from 'node:fs';
import { basename, join, resolve } from 'node:path';

import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  withAndroidColors,
  withAppBuildGradle,
  withDangerousMod,
  withGradleProperties,
  withMainApplication,
  type ConfigPlugin,
} from 'expo/config-plugins';

import names from './src/settings/names.json';

// Referral links name it too: src/settings reads the same setting.
const androidAppId = process.env.EXPO_PUBLIC_ANDROID_APP_ID || 'com.sennor.talvowealth';

const locationReason =
  'Attendance marking and the evidence of your field work require your GPS location to verify where you are.';
const cameraReason = 'Scan QR codes, and take your attendance selfie and the photos you send.';

/**
 * The faces by the names that the styles use. They are packed with the app, since a phone never draws a text anew
 * whose font came later.
 */
const fonts = (
  [
    ['Poppins', 400, '400Regular/Poppins_400Regular.ttf'],
    ['Poppins-SemiBold', 600, '600SemiBold/Poppins_600SemiBold.ttf'],
    ['Poppins-Thin', 100, '100Thin/Poppins_100Thin.ttf'],
    ['Poppins-Medium', 500, '500Medium/Poppins_500Medium.ttf'],
    ['Poppins-Bold', 700, '700Bold/Poppins_700Bold.ttf'],
    ['Poppins-MediumItalic', 500, '500Medium_Italic/Poppins_500Medium_Italic.ttf'],
  ] as const
).map(([fontFamily, weight, file]) => ({
  fontFamily,
  weight,
  path: `./node_modules/@expo-google-fonts/poppins/${file}`,
  style: fontFamily.endsWith('Italic') ? ('italic' as const) : ('normal' as const),
}));

const brandColour = '#0d5b81';
const notificationIcon = './native/notification_icon.xml';

/** Brings a file of `native/` into the Android project. */
const withAndroidFile = (config: ExpoConfig, file: string, folder: string) =>
  withDangerousMod(config, [
    'android',
    (mod) => {
      const { projectRoot, platformProjectRoot } = mod.modRequest;
      const target = join(platformProjectRoot, 'app/src/main', folder);
      mkdirSync(target, { recursive: true });
      cpSync(join(projectRoot, file), join(target, basename(file)));
      return mod;
    },
  ]);

/** The push library names these two and leaves it to the app to bring them along. */
const withNotificationIcon: ConfigPlugin = (plain) =>
  withAndroidColors(withAndroidFile(plain, notificationIcon, 'res/drawable'), (mod) => {
    const colour = { name: 'notification_icon_color', value: brandColour };
    mod.modResults = AndroidConfig.Colors.assignColorValue(mod.modResults, colour);
    return mod;
  });

/** Android would repeat a save whose answer was lost. It must know better before anything is sent. */
const withSingleSaves: ConfigPlugin = (plain) =>
  withMainApplication(withAndroidFile(plain, './native/SendOnce.kt', 'java/requests'), (mod) => {
    const start = '    loadReactNative(this)\n';
    mod.modResults.contents = mod.modResults.contents.replace(start, `    requests.sendOnce()\n${start}`);
    return mod;
  });

/** With the usual 512 MB, the checks of a release run out of memory. */
const withMemory: ConfigPlugin = (plain) =>
  withGradleProperties(plain, (mod) => {
    const key = 'org.gradle.jvmargs';
    mod.modResults = [
      ...mod.modResults.filter((line) => line.type !== 'property' || line.key !== key),
      { type: 'property', key, value: '-Xmx4096m -XX:MaxMetaspaceSize=1536m' },
    ];
    return mod;
  });

/** Apple signs an app for push messages only where the account has set them up. */
const pushConfig = process.env.GOOGLE_SERVICE_INFO_PLIST;

const quoted = (text = '') => `'${text.replace(/[\\']/g, '\\$&')}'`;

/** Without a key of yours, a release is signed with the debug key, which everybody has and the store refuses. */
const signing = process.env.ANDROID_KEYSTORE
  ? `
android {
    signingConfigs {
        release {
            storeFile file(${quoted(resolve(process.env.ANDROID_KEYSTORE))})
            storePassword ${quoted(process.env.ANDROID_KEYSTORE_PASSWORD)}
            keyAlias ${quoted(process.env.ANDROID_KEY_ALIAS)}
            keyPassword ${quoted(process.env.ANDROID_KEY_PASSWORD || process.env.ANDROID_KEYSTORE_PASSWORD)}
        }
    }
    buildTypes {
        release {
            signingConfig signingConfigs.release
        }
    }
}
`
  : '';

/** The settings are written into the script. Gradle would keep the old one while only `.env` has changed. */
const withSettings: ConfigPlugin = (plain) =>
  withAppBuildGradle(plain, (gradle) => {
    gradle.modResults.contents += `
tasks.matching { it.name.startsWith("createBundle") }.configureEach {
    inputs.files("$rootDir/../.env")
}
${signing}`;
    return gradle;
  });

const config: ExpoConfig = {
  name: names.app,
  slug: names.app.toLowerCase().replaceAll(' ', '-'),
  version: '3.0.4',
  scheme: ['quilmora', androidAppId],
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './assets/icon.png',
  ios: {
    bundleIdentifier: process.env.IOS_APP_ID || 'example.talvo.wealth',
    buildNumber: '3.0.3',
    supportsTablet: false,
    googleServicesFile: pushConfig || './native/GoogleService-Info.plist',
    infoPlist: {
      LSApplicationQueriesSchemes: ['tel', 'mailto'],
      NSLocationWhenInUseUsageDescription: locationReason,
      // An iPhone has no downloads folder: saved reports show in the app's folder in "Files".
      UIFileSharingEnabled: true,
      LSSupportsOpeningDocumentsInPlace: true,
      // "Save Image" in the share sheet.
      NSPhotoLibraryAddUsageDescription: 'Save the pictures that you share to your photos.',
      ...(pushConfig && { UIBackgroundModes: ['remote-notification'] }),
    },
    // Xcode makes it "production" when it packs the app for the store.
    entitlements: pushConfig ? { 'aps-environment': 'development' } : {},
  },
  android: {
    package: androidAppId,
    versionCode: 39,
    googleServicesFile: process.env.GOOGLE_SERVICES_JSON || './native/google-services.json',
    adaptiveIcon: { foregroundImage: './assets/adaptive-icon.png', backgroundColor: brandColour },
    permissions: ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION', 'POST_NOTIFICATIONS', 'READ_CALL_LOG'],
    // Libraries bring these along for calls that the app never makes.
    blockedPermissions: [
      'android.permission.WRITE_CALL_LOG',
      'android.permission.READ_PHONE_STATE',
      'android.permission.READ_PHONE_NUMBERS',
      'android.permission.ACCESS_WIFI_STATE',
      'android.permission.DOWNLOAD_WITHOUT_NOTIFICATION',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.VIBRATE',
      // Before each sound the audio library turns the speaker on, on older phones also in the middle of a call.
      'android.permission.MODIFY_AUDIO_SETTINGS',
    ],
    // The phone's cloud backup would carry the session and the saved forms away.
    allowBackup: false,
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 180, backgroundColor: '#ffffff' }],
    [
      'expo-build-properties',
      {
        android: { usesCleartextTraffic: false },
        ios: {
          useFrameworks: 'static',
          forceStaticLinking: ['RNFBApp', 'RNFBMessaging'],
          // An app built with Xcode 27 ends at its launch without scenes.
          enableSceneSupport: true,
        },
      },
    ],
    ['@react-native-firebase/app', { ios: { disableSPM: true } }],
    ['@react-native-firebase/messaging', { android: { notificationIcon, notificationColor: brandColour } }],
    'expo-secure-store',
    ['expo-camera', { cameraPermission: cameraReason, recordAudioAndroid: false }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: locationReason,
        // Never asked for. Apple wants a reason all the same, since the library could ask.
        locationAlwaysPermission: locationReason,
        locationAlwaysAndWhenInUsePermission: locationReason,
        motionUsagePermission: 'The app does not follow your movements.',
      },
    ],
    ['expo-contacts', { contactsPermission: 'Choose contacts to add as prospects and customers.' }],
    ['expo-local-authentication', { faceIDPermission: 'Unlock the app with Face ID.' }],
    [
      'expo-image-picker',
      { photosPermission: 'Choose the photos and documents you send.', cameraPermission: cameraReason },
    ],
    [
      'expo-audio',
      { microphonePermission: 'Record voice notes for your chats.', enableBackgroundPlayback: false },
    ],
    'expo-video',
    [
      'expo-font',
      {
        android: { fonts: fonts.map(({ fontFamily, ...face }) => ({ fontFamily, fontDefinitions: [face] })) },
        // An iPhone finds them by the names that the files give themselves.
        ios: { fonts: fonts.map(({ path }) => path) },
      },
    ],
    'expo-image',
    'expo-sharing',
    'expo-document-picker',
    '@react-native-community/datetimepicker',
    ['react-native-share', { ios: ['whatsapp'], android: ['com.whatsapp'] }],
  ],
};
export default withSettings(withNotificationIcon(withSingleSaves(withMemory(config))));
