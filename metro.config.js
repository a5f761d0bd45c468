const path = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// An imported .svg file is a component, not a picture to be fetched.
config.transformer.babelTransformerPath = require.resolve('react-native-svg-transformer/expo');
config.resolver.assetExts = config.resolver.assetExts.filter((extension) => extension !== 'svg');
config.resolver.sourceExts.push('svg');

// What the commands write is no source, and must not wake the file watcher.
const written = ['.cache', 'build', 'shots', 'test-results'].map((folder) =>
  path.join(__dirname, folder, path.sep),
);
config.resolver.blockList = [config.resolver.blockList]
  .flat()
  .concat(written.map((folder) => new RegExp(`^${folder.replace(/[^\w]/g, '\\$&')}`)));

// The settings are written into the code, but the cache does not know that.
for (const [name, value] of Object.entries(process.env)) {
  if (name.startsWith('EXPO_PUBLIC_') && value) config.cacheVersion += ` ${name}=${value}`;
}

// Another web site can find the bundler's own port, and would read the settings from a bundle by a script tag.
config.server.enhanceMiddleware = (serve) => (request, response, next) => {
  const { host = '', 'sec-fetch-site': site = 'none', 'sec-fetch-dest': use } = request.headers;
  const isLoopback = /^(127\.0\.0\.1|localhost|\[::1\])(:\d+)?$/.test(host);
  const isOwn = use === 'document' || ['same-origin', 'none'].includes(site);
  if (isLoopback && isOwn) return serve(request, response, next);
  response.writeHead(403).end();
};

module.exports = config;
