const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// An imported .svg file is a component, not a picture to be fetched.
config.transformer.babelTransformerPath = require.resolve('react-native-svg-transformer/expo');
config.resolver.assetExts = config.resolver.assetExts.filter((extension) => extension !== 'svg');
config.resolver.sourceExts.push('svg');

module.exports = config;
