import stylistic from '@stylistic/eslint-plugin'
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

/** A line is as long as a wide window shows; long texts aren't broken. */
const length = {
  code: 160,
  ignoreUrls: true,
  ignorePattern: String.raw`(?<=[\s([{:]|^)(['"\x60])(?:(?!\1).){60,}\1`,
  ignoreRegExpLiterals: true,
  ignoreComments: true,
}
/** What reads as a table has a row on a line: the cases of a test, the shapes of a drawing, the parts of a web page. */
const tables = { ...length, ignoreStrings: true, ignoreTemplateLiterals: true }

const form = {
  ...stylistic.configs.customize({ indent: 2, quotes: 'single', semi: false, braceStyle: '1tbs', quoteProps: 'as-needed' }).rules,
  '@stylistic/quotes': ['error', 'single', { allowTemplateLiterals: 'always', avoidEscape: true }],
  '@stylistic/arrow-parens': ['error', 'as-needed'],
  '@stylistic/member-delimiter-style': ['error', { multiline: { delimiter: 'none' }, singleline: { delimiter: 'semi' } }],
  '@stylistic/max-len': ['error', length],
  // These would undo good lines.
  ...Object.fromEntries(
    ['list-style', 'multiline-ternary', 'operator-linebreak', 'indent-binary-ops', 'no-mixed-operators', 'max-statements-per-line'].map(rule => [
      `@stylistic/${rule}`,
      'off',
    ]),
  ),
}

/** A tag has all its attributes on one line, or each on its own. */
const templateForm = {
  'vue/html-indent': 'error',
  'vue/html-quotes': 'error',
  'vue/no-multi-spaces': 'error',
  'vue/mustache-interpolation-spacing': 'error',
  'vue/first-attribute-linebreak': ['error', { singleline: 'beside', multiline: 'below' }],
  'vue/html-closing-bracket-newline': 'error',
  'vue/max-attributes-per-line': ['error', { singleline: 99, multiline: 1 }],
  '@stylistic/max-len': 'off',
  'vue/max-len': ['error', { ...length, template: length.code, ignoreHTMLTextContents: true, ignoreHTMLAttributeValues: false }],
}

export default ts.config(
  { ignores: ['dist', 'node_modules', 'src/*.d.ts', 'public', '.cache', 'test-results'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/essential'],
  { plugins: { '@stylistic': stylistic }, rules: form },
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
    plugins: { own: { rules: { 'no-hidden-component': noHiddenComponent } } },
    rules: {
      ...templateForm,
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
      'vue/no-restricted-syntax': [
        'error',
        {
          selector:
            'VAttribute[directive=true][key.name.name="bind"][key.argument=null] > VExpressionContainer > :matches(Identifier[name!="$attrs"], MemberExpression)',
          message: 'Name each property: a record that is bound whole may bring a script.',
        },
      ],
    },
  },
  {
    files: ['src/pages*/**', 'src/components/**'],
    // A browser test builds the text's reader by itself.
    ignores: ['**/*.test.ts', '**/richText.ts'],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [{ regex: '^@/(common|composables)/(?!all\\b|page/)', allowTypeImports: true, message: 'What lies there needs no import line.' }],
        },
      ],
    },
  },
  {
    files: ['src/**'],
    ignores: ['**/*.test.ts'],
    rules: {
      'no-sequences': ['error', { allowInParentheses: false }],
      'no-restricted-syntax': [
        'error',
        {
          selector: 'CallExpression[callee.property.name=/^(with|toReversed|toSorted|toSpliced)$/]',
          message: "The oldest browsers that the client runs in don't know it.",
        },
      ],
    },
  },
  {
    files: ['**/*.test.ts', 'tests/**', 'src/testing/**', '**/pictures/**', 'portal/{pages,trial}/**', 'portal/server/html.ts'],
    rules: { '@stylistic/max-len': ['error', tables] },
  },
  { files: ['portal/**'], rules: { 'no-sequences': ['error', { allowInParentheses: false }] } },
  { files: ['scripts/**', 'bench/**'], rules: { 'no-console': 'off' } },
)
