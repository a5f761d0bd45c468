module.exports = (api) => {
  // The React Compiler silently leaves out a component or hook that it cannot read. A release bundle fails instead.
  const isRelease = api.caller((caller) => caller?.isDev === false);
  const options = isRelease ? { 'react-compiler': { panicThreshold: 'all_errors' } } : {};
  return { presets: [['babel-preset-expo', options]] };
};
