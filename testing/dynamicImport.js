/** Babel plugin: jest has no `import()`, so there it becomes a `require` a moment later. */
module.exports = ({ template, types }) => ({
  visitor: {
    Program: {
      // After the React Compiler, which must see the code as the bundler shows it.
      exit(program) {
        program.traverse({
          CallExpression(call) {
            if (!types.isImport(call.node.callee)) return;
            const [source] = call.node.arguments;
            call.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${source}))`);
          },
        });
      },
    },
  },
});
