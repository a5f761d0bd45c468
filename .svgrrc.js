// The pale part of a two-tone icon is the one shape with this opacity.
const PALE = '0.2';

/** Paints that part teal, whatever colour the icon's lines are given. */
const tealWash = {
  name: 'tealWash',
  fn: () => ({
    element: {
      enter({ attributes }) {
        if (attributes.opacity !== PALE) return;
        attributes.fill = '#2AB8C3';
        attributes.opacity = '0.32';
      },
    },
  }),
};

module.exports = { native: true, svgoConfig: { plugins: [tealWash, 'removeXMLNS'] } };
