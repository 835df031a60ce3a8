import type { ExpoConfig } from 'expo/config';

// Referral links name it too: src/settings reads the same setting.
const androidAppId = process.env.EXPO_PUBLIC_ANDROID_APP_ID || 'com.sennor.talvowealth';
const scheme = process.env.APP_SCHEME || 'quilmora';

const locationReason =
  'Attendance marking and the evidence of your field work require your GPS location to verify where you are.';
const cameraReason = 'Scan QR codes, and take your attendance selfie and the photos you send.';

const config: ExpoConfig = {
  name: 'Talvo Wealth',
  slug: 'talvo-wealth',
  version: '3.0.4',
  scheme: [scheme, androidAppId],
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './assets/icon.png',
  ios: {
    bundleIdentifier: process.env.IOS_APP_ID || 'example.talvo.wealth',
    buildNumber: '3.0.3',
    supportsTablet: false,
    googleServicesFile: process.env.GOOGLE_SERVICE_INFO_PLIST || './native/GoogleService-Info.plist',
    infoPlist: {
      LSApplicationQueriesSchemes: ['whatsapp', 'tel', 'mailto'],
      NSLocationWhenInUseUsageDescription: locationReason,
      // An iPhone has no downloads folder: saved reports show in the app's folder in "Files".
      UIFileSharingEnabled: true,
      LSSupportsOpeningDocumentsInPlace: true,
    },
  },
  android: {
    package: androidAppId,
    versionCode: 39,
    googleServicesFile: process.env.GOOGLE_SERVICES_JSON || './native/google-services.json',
    adaptiveIcon: { foregroundImage: './assets/adaptive-icon.png', backgroundColor: '#0d5b81' },
    permissions: ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION', 'POST_NOTIFICATIONS', 'READ_CALL_LOG'],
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
    '@react-native-firebase/messaging',
    'expo-secure-store',
    ['expo-camera', { cameraPermission: cameraReason, recordAudioAndroid: false }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: locationReason,
      },
    ],
    ['expo-contacts', { contactsPermission: 'Choose contacts to add as prospects and customers.' }],
    ['expo-local-authentication', { faceIDPermission: 'Unlock the app with Face ID.' }],
    [
      'expo-image-picker',
      { photosPermission: 'Choose the photos and documents you send.', cameraPermission: cameraReason },
    ],
    ['expo-audio', { microphonePermission: 'Record voice notes for your chats.' }],
    'expo-video',
    'expo-font',
    'expo-image',
    'expo-sharing',
    'expo-document-picker',
    '@react-native-community/datetimepicker',
    ['react-native-share', { ios: ['whatsapp'], android: ['com.whatsapp'] }],
  ],
};
export default config;
