// The linter's rules on who may import what. ARCHITECTURE.md gives the reasons.
import path from 'node:path';

/**
 * Order is the rule: a layer may import itself and those after it. So store may import services,
 * but not utils.
 */
const LAYERS = ['app', 'pages', 'components', 'utils', 'store', 'services', 'models', 'platform', 'base'];

/**
 * Turns the first part of an aliased import into a folder under the root.
 */
const ALIASES = { '@': 'src', '@preview': 'preview', '@testing': 'testing' };

/**
 * The lookahead exempts two exact names: expo-image passes, while expo-image-picker counts as a
 * device library.
 */
const DEVICE_LIBRARIES = [
  /^expo(?!-image$|-linear-gradient$)/,
  /^@react-native-async-storage\//,
  /^@react-navigation\//,
  /^react-native-(pager-view|screens|view-shot|webview)/,
  /^(jsqr|modern-screenshot)$/,
];

/**
 * Shared by the names below and by the check on device libraries, so both give the same advice.
 */
const inPlatform = { places: ['src/platform/'], advice: 'Only src/platform touches the device.' };

/** What React Native offers to everybody, and the app uses in one place. */
const KEPT_NAMES = {
  // The platform layer lies below the components and has no other way to show a word.
  Text: { places: ['src/components/Text', 'src/platform/'], advice: 'Use @/components/Text.' },
  Modal: { places: [], advice: 'Use <AbovePage> or a Sheet: a Modal would cover the hosted screens.' },
  Alert: { places: [], advice: 'Use confirm from @/platform/dialogs.' },
  Platform: { places: ['src/platform/'], advice: 'Ask phone.isIos, which the preview can switch.' },
  BackHandler: inPlatform,
  Linking: inPlatform,
  NativeEventEmitter: inPlatform,
  NativeModules: inPlatform,
};

const root = path.resolve(import.meta.dirname, '..');
const fromRoot = (file) => path.relative(root, file).split(path.sep).join('/');

/** The project's file that an import names; nothing for a package. */
function fileOf(source, importer) {
  // From src/pages/home/Card.tsx, ../chat/list becomes src/pages/chat/list. Importers already have
  // forward slashes, hence the posix functions.
  if (source.startsWith('.')) return path.posix.join(path.posix.dirname(importer), source);
  const [first, ...rest] = source.split('/');
  // @/store/user becomes src/store/user; react-native has no alias and gives undefined, which
  // marks a package.
  return ALIASES[first] && [ALIASES[first], ...rest].join('/');
}

/**
 * Gives the message for a forbidden import, or undefined. The importer's layer and area are the
 * second and third parts of its path: src/pages/home/Card.tsx is in layer pages, area home.
 */
function faultOf(source, importer) {
  const [, layer, area] = importer.split('/');
  const target = fileOf(source, importer);
  if (!target) {
    const isDevice = DEVICE_LIBRARIES.some((library) => library.test(source));
    return isDevice && layer !== 'platform' ? `${source}: ${inPlatform.advice}` : undefined;
  }

  const [targetRoot, targetLayer, targetArea] = target.split('/');
  if (targetRoot !== 'src') return `The app must hold nothing of ${targetRoot}/.`;
  // A target outside the listed layers passes. An importer outside them has index -1, and no layer
  // comes before that, so it passes too.
  if (LAYERS.includes(targetLayer) && LAYERS.indexOf(targetLayer) < LAYERS.indexOf(layer)) {
    return `${layer} must not import ${targetLayer}. Imports go ${LAYERS.join(' -> ')}.`;
  }
  if (layer === 'pages' && targetLayer === 'pages' && area !== targetArea) {
    return `pages/${area} must not import pages/${targetArea}. What two areas share goes below both.`;
  }
  return undefined;
}

const layers = {
  create(context) {
    const importer = fromRoot(context.filename);
    function check({ source }) {
      // An export without a from has no source, and a computed import() has no fixed text; neither
      // can be judged, so both are skipped.
      const message = typeof source?.value === 'string' && faultOf(source.value, importer);
      if (message) context.report({ node: source, message });
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportAllDeclaration: check,
      ExportNamedDeclaration: check,
    };
  },
};

const onePlace = {
  create(context) {
    const importer = fromRoot(context.filename);
    return {
      ImportSpecifier(node) {
        const { source, importKind } = node.parent;
        // Types are gone at run time, so they may be imported anywhere, whether the word type
        // stands before the braces or at the single name.
        if (source.value !== 'react-native' || [importKind, node.importKind].includes('type')) return;
        const kept = KEPT_NAMES[node.imported.name];
        // Places are prefixes: src/components/Text covers a file or a folder of that name. An
        // empty list, as for Modal, matches nowhere, so the name is reported in whichever file
        // imports it.
        if (kept && !kept.places.some((place) => importer.startsWith(place))) {
          context.report({ node, message: kept.advice });
        }
      },
    };
  },
};

export default { meta: { name: 'vesko' }, rules: { layers, 'one-place': onePlace } };
