// The settings that the preview takes from its own address. They are read once, so before any of the app.
const origin = 'http://localhost';

Object.assign(process.env, {
  EXPO_PUBLIC_SERVER_HOST: origin,
  EXPO_PUBLIC_SITE_HOST: origin,
  EXPO_PUBLIC_LINK_HOST: origin,
  EXPO_PUBLIC_FILE_CDN: `${origin}/storage`,
  EXPO_PUBLIC_UPLOAD_ECN: `${origin}/storage/upload`,
});
