// The linter's own rules: who may import what, for which ARCHITECTURE.md gives the reasons, and what a release can build.
import { readFileSync } from 'node:fs';
import path from 'node:path';

const LAYERS = [
  'app',
  'pages',
  'components',
  'ui',
  'utils',
  'store',
  'services',
  'models',
  'images',
  'platform',
  'base',
];

/** Plain elements know no server data, so they skip the layers in between. */
const UI_IMPORTS = ['ui', 'images', 'platform', 'base'];

const ALIASES = { '@': 'src', '@preview': 'preview', '@testing': 'testing' };

const DEVICE_LIBRARIES = [
  /^expo/,
  /^@shopify\/flash-list/,
  /^@react-native-async-storage\//,
  /^@react-navigation\//,
  /^react-native-(?!svg$)/,
  /^(jsqr|modern-screenshot|pdfjs-dist.*)$/,
];

const inPlatform = { places: ['src/platform/'], advice: 'Only src/platform touches the device.' };

/** What React Native offers to everybody, and the app uses in one place. */
const KEPT_NAMES = {
  // The platform layer lies below the components and has no other way to show a word.
  Text: { places: ['src/ui/Text', 'src/platform/'], advice: 'Use @/ui/Text.' },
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

const read = (file) => readFileSync(path.join(root, file), 'utf8');

const PAGE_FILES = new Set(
  read('src/app/pages.ts')
    .match(/(?<=^  ')\/pages\/[^']+/gm)
    .map((page) => `src${page}`),
);

/** The table under "Areas" in ARCHITECTURE.md as pairs of place and area, the longest place first. */
const AREAS = [.../^## Areas$(.*?)^## /ms.exec(read('ARCHITECTURE.md'))[1].matchAll(/^\| (\w+) +\|(.*)$/gm)]
  .flatMap(([, area, places]) => [...places.matchAll(/`(.+?)`/g)].map(([, place]) => [place, area]))
  .sort(([one], [other]) => other.length - one.length);

function areaOf(file) {
  const place = file.replace(/^src\/pages\/|\.\w+$/g, '');
  return AREAS.find(([named]) => `${place}/`.startsWith(`${named}/`))?.[1] ?? place.split('/')[0];
}

/** The project's file that an import names; `undefined` for a package. */
function fileOf(source, importer) {
  if (source.startsWith('.')) return path.posix.join(path.posix.dirname(importer), source);
  const [first, ...rest] = source.split('/');
  return ALIASES[first] && [ALIASES[first], ...rest].join('/');
}

function faultOf(source, importer) {
  const [, layer] = importer.split('/');
  const target = fileOf(source, importer);
  if (!target) {
    const isDevice = DEVICE_LIBRARIES.some((library) => library.test(source));
    return isDevice && layer !== 'platform' ? `${source}: ${inPlatform.advice}` : undefined;
  }

  const [targetRoot, targetLayer] = target.split('/');
  if (targetRoot !== 'src') return `The app must hold nothing of ${targetRoot}/.`;
  if (LAYERS.includes(targetLayer) && LAYERS.indexOf(targetLayer) < LAYERS.indexOf(layer)) {
    return `${layer} must not import ${targetLayer}. Imports go ${LAYERS.join(' -> ')}.`;
  }
  if (layer === 'ui' && !UI_IMPORTS.includes(targetLayer)) {
    return `ui must not import ${targetLayer}. An element that knows server data belongs in components.`;
  }
  if (layer !== 'pages' || targetLayer !== 'pages') return undefined;

  if (PAGE_FILES.has(target) || PAGE_FILES.has(`${target}/index`)) {
    return `${source} is a page. What two pages share goes into a subfolder of their area.`;
  }
  const [area, targetArea] = [importer, target].map(areaOf);
  if (area !== targetArea) {
    return `The area ${area} must not import from ${targetArea}. What two areas share goes below both.`;
  }
  return undefined;
}

const layers = {
  create(context) {
    const importer = fromRoot(context.filename);
    function check({ source }) {
      const message = typeof source?.value === 'string' && faultOf(source.value, importer);
      if (message) context.report({ node: source, message });
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportAllDeclaration: check,
      ExportNamedDeclaration: check,
      CallExpression({ callee, arguments: [source] }) {
        if (callee.name === 'require') check({ source });
      },
    };
  },
};

const isInLoader = (node) =>
  !!node && (['loadCode', 'lazyView'].includes(node.callee?.name) || isInLoader(node.parent));

/** The page framework hands the `load` of a table's row to `loadCode` itself, and a browser needs no help. */
const LOADS_BARE = /^src\/app\/(pages|hostedScreens)\.ts$|\.web\.tsx?$/;

const onePlace = {
  create(context) {
    const importer = fromRoot(context.filename);
    return {
      ImportExpression(node) {
        if (LOADS_BARE.test(importer) || isInLoader(node)) return;
        context.report({ node, message: 'Use loadCode: on a phone a module that throws would end the app.' });
      },
      ImportSpecifier(node) {
        const { source, importKind } = node.parent;
        if (source.value !== 'react-native' || [importKind, node.importKind].includes('type')) return;
        const kept = KEPT_NAMES[node.imported.name];
        if (kept && !kept.places.some((place) => importer.startsWith(place))) {
          context.report({ node, message: kept.advice });
        }
      },
    };
  },
};

const isHookOrComponent = ({ id, parent }) => /^(use)?[A-Z]/.test((id ?? parent.id)?.name);

const isCompiled = (node) =>
  !!node && ((/Function/.test(node.type) && isHookOrComponent(node)) || isCompiled(node.parent));

/** What the React Compiler cannot read ends a release bundle. The linter's `react/todo` knows the rest of it. */
const compilable = {
  create: (context) => ({
    AssignmentExpression(node) {
      if (!['??=', '||=', '&&='].includes(node.operator) || !isCompiled(node)) return;
      context.report({
        node,
        message: `The React Compiler cannot read "${node.operator}" in a component or hook.`,
      });
    },
  }),
};

export default { meta: { name: 'vesko' }, rules: { layers, 'one-place': onePlace, compilable } };
