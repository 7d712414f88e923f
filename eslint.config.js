import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

export default ts.config(
  { ignores: ['dist', 'node_modules', 'src/*.d.ts', 'public', '.cache', 'test-results'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/essential'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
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
  { files: ['scripts/**'], rules: { 'no-console': 'off' } },
)
