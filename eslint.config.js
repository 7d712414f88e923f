import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** In a template a name such as `qrButton` takes the place of `<qr-button>`, which then shows nothing. */
const noHiddenComponent = {
  create(context) {
    const names = new Set()
    const inScript = {
      Program() {
        const { variables = [] } = context.sourceCode.scopeManager.scopes.find(({ type }) => type === 'module') ?? {}
        for (const { name, defs } of variables) if (!defs.every(({ node, parent }) => [node, parent].some(part => part?.importKind === 'type'))) names.add(name)
      },
      'CallExpression[callee.name="defineProps"] TSPropertySignature': ({ key }) => names.add(key.name),
    }
    const inTemplate = {
      VElement({ rawName, startTag }) {
        const name = rawName.replace(/-(\w)/g, (_, letter) => letter.toUpperCase())
        if (name !== rawName && names.has(name)) context.report({ node: startTag, message: `The name "${name}" hides <${rawName}>: call it something else.` })
      },
    }
    return context.sourceCode.parserServices.defineTemplateBodyVisitor(inTemplate, inScript)
  },
}

export default ts.config(
  { ignores: ['dist', 'node_modules', 'src/*.d.ts', 'public', '.cache', 'test-results'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/essential'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
    plugins: { own: { rules: { 'no-hidden-component': noHiddenComponent } } },
    rules: {
      // Without a type a button sends the form around it, whatever else it is for.
      'vue/html-button-has-type': 'error',
      'own/no-hidden-component': 'error',
    },
  },
  {
    rules: {
      'vue/multi-word-component-names': 'off',
      'vue/no-undef-components': 'off',
      // A page of the stack carries its own state, and the frame around it keeps that.
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      'no-console': ['error', { allow: ['warn', 'error', 'info'] }],
      eqeqeq: ['error', 'smart'],
      // A record from outside may hold "innerHTML" or "onclick".
      'vue/no-restricted-syntax': ['error', {
        selector: 'VAttribute[directive=true][key.name.name="bind"][key.argument=null] > VExpressionContainer > :matches(Identifier[name!="$attrs"], MemberExpression)',
        message: 'Name each property: a record that is bound whole may bring a script.',
      }],
    },
  },
  {
    files: ['src/**'],
    ignores: ['**/*.test.ts'],
    rules: {
      'no-restricted-syntax': ['error', { selector: 'CallExpression[callee.property.name=/^(with|toReversed|toSorted|toSpliced)$/]', message: 'The oldest browsers that the client runs in don\'t know it.' }],
    },
  },
  { files: ['scripts/**', 'bench/**'], rules: { 'no-console': 'off' } },
)
