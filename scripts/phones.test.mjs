// What a phone gets to see of the app's configuration: the native projects, made in a throw-away copy
// with the settings of a release, and the compiled bundles of `npm run bundle:android` and `bundle:ios`.
import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { after, before, test } from 'node:test';

const root = path.resolve(import.meta.dirname, '..');
const copy = mkdtempSync(path.join(tmpdir(), 'corvane-'));
const read = (...names) => readFileSync(path.join(...names), 'utf8');

before(() => {
  const names = ['app.json', 'app.config.ts', 'package.json', 'assets', 'index.ts'];
  for (const name of names)
    cpSync(path.join(root, name), path.join(copy, name), { recursive: true });
  symlinkSync(path.join(root, 'node_modules'), path.join(copy, 'node_modules'), 'junction');
  const settings = {
    CORVANE_RELEASE: 'true',
    CORVANE_INVITATION_HOSTS: 'invite.corvane.example',
    CORVANE_INTERCOM_APP_ID: 'workspace',
    CORVANE_INTERCOM_REGION: 'EU',
    CORVANE_INTERCOM_ANDROID_KEY: 'messaging-for-android',
    CORVANE_INTERCOM_IOS_KEY: 'messaging-for-ios',
    EXPO_PUBLIC_GOOGLE_MAPS_ANDROID_KEY: 'maps-for-android',
    EXPO_PUBLIC_GOOGLE_MAPS_IOS_KEY: 'maps-for-ios',
  };
  execFileSync('npx', ['expo', 'prebuild', '--no-install'], {
    cwd: copy,
    env: { ...process.env, ...settings, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    stdio: ['ignore', 'ignore', 'inherit'],
    shell: process.platform === 'win32',
  });
});
after(() => rmSync(copy, { recursive: true, force: true }));

const androidManifest = () => read(copy, 'android/app/src/main/AndroidManifest.xml');

test('Android asks for what the app uses, whatever its libraries ask for', () => {
  const asked = new Set();
  const removed = new Set();
  for (const manifest of [androidManifest(), ...libraryManifests()]) {
    for (const [tag, name] of manifest.matchAll(
      /<uses-permission[^>]*?permission\.(\w+)"[^>]*>/g,
    )) {
      (tag.includes('tools:node="remove"') ? removed : asked).add(name);
    }
  }
  assert.deepEqual([...asked].filter((name) => !removed.has(name)).sort(), [
    'ACCESS_COARSE_LOCATION',
    'ACCESS_FINE_LOCATION',
    'ACCESS_NETWORK_STATE',
    'CAMERA',
    'DETECT_SCREEN_CAPTURE',
    'INTERNET',
    'POST_NOTIFICATIONS',
    'RECEIVE_BOOT_COMPLETED',
    'USE_BIOMETRIC',
    'USE_FINGERPRINT',
    'VIBRATE',
    'WAKE_LOCK',
  ]);
});

test('Android keeps the data on the phone, and opens invitations', () => {
  const manifest = androidManifest();
  assert.match(manifest, /android:allowBackup="false"/);
  assert.match(manifest, /android:dataExtractionRules="@xml\/data_extraction_rules"/);
  assert.match(manifest, /android:autoVerify="true"[^]*android:host="invite.corvane.example"/);
});

test('an iPhone gets the entitlements of a release, and wakes the app for nothing', () => {
  const entitlements = read(copy, 'ios/Corvane/Corvane.entitlements');
  assert.match(entitlements, /aps-environment<\/key>\s*<string>production/);
  assert.match(entitlements, /applinks:invite.corvane.example/);
  const info = read(copy, 'ios/Corvane/Info.plist');
  assert.doesNotMatch(info, /UIBackgroundModes/);
  assert.deepEqual(info.match(/NS\w+UsageDescription/g), [
    'NSCameraUsageDescription',
    'NSFaceIDUsageDescription',
    'NSLocationWhenInUseUsageDescription',
    'NSMicrophoneUsageDescription',
    'NSPhotoLibraryUsageDescription',
  ]);
});

test('an iPhone explains each permission in every language of the app', () => {
  const texts = /NS\w+UsageDescription/g;
  const asked = read(copy, 'ios/Corvane/Info.plist').match(texts);
  const languages = readdirSync(path.join(root, 'src/i18n'), { withFileTypes: true })
    .filter((entry) => entry.isDirectory() && entry.name !== 'en')
    .map(({ name }) => name);
  for (const language of languages) {
    const strings = read(copy, `ios/Corvane/Supporting/${language}.lproj/InfoPlist.strings`);
    assert.deepEqual([language, ...strings.match(texts).sort()], [language, ...asked]);
  }
});

test('both systems start customer messaging with their key', () => {
  const application = 'android/app/src/main/java/com/corvane/mobile/MainApplication.kt';
  assert.match(read(copy, application), /initialize\(this, "messaging-for-android", "workspace"\)/);
  const appDelegate = read(copy, 'ios/Corvane/AppDelegate.swift');
  assert.match(appDelegate, /initialize\("messaging-for-ios", withAppId: "workspace"\)/);
  assert.match(androidManifest(), /intercom_server_region_eu/);
});

test('both systems get the key of their maps', () => {
  assert.match(androidManifest(), /geo.API_KEY" android:value="maps-for-android"/);
  const appDelegate = read(copy, 'ios/Corvane/AppDelegate.swift');
  assert.match(appDelegate, /provideAPIKey\("maps-for-ios"\)/);
  assert.match(read(copy, 'ios/Podfile'), /react-native-maps\/Google/);
});

for (const system of ['android', 'ios']) {
  test(`the bundle for ${system} calls nothing that its engine lacks`, () => {
    const folder = path.join(root, `.cache/${system}/_expo/static/js/${system}`);
    const bundles = readdirSync(folder).map((name) => readFileSync(path.join(folder, name)));
    const lacking = ['formatToParts', 'formatRange', 'supportedValuesOf', 'withResolvers'];
    const named = lacking.filter((name) => bundles.some((bundle) => bundle.includes(name)));
    assert.deepEqual(named, []);
  });
}

function libraryManifests() {
  return Object.keys(JSON.parse(read(root, 'package.json')).dependencies).flatMap((name) => {
    try {
      return read(root, 'node_modules', name, 'android/src/main/AndroidManifest.xml');
    } catch {
      return [];
    }
  });
}
