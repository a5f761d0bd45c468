// The bundler's settings for the bench's own exports: another entry, and modules that are known by their paths.
const path = require('node:path');

const config = require('../metro.config');

const root = path.join(__dirname, '..');
const appEntry = path.join(root, 'index.web.ts');
const benchEntry = process.env.BENCH_APP ? path.join(__dirname, 'apps', process.env.BENCH_APP) : appEntry;

config.resolver.resolveRequest = (context, name, platform) => {
  const found = context.resolveRequest(context, name, platform);
  const isEntry = found.filePath === appEntry && context.originModulePath !== benchEntry;
  return isEntry ? { type: 'sourceFile', filePath: benchEntry } : found;
};

config.serializer.createModuleIdFactory = () => (file) => path.relative(root, file).split(path.sep).join('/');

module.exports = config;
