const reserved = ['Veranto', 'Quillo', 'Ostiva']

/** What the user has to change before the profile can be saved. */
export function faultIn(nickname: string, intro: string) {
  if (!nickReg.test(nickname)) return '昵称不规范(2-16个字符,中文、数字、字母和下划线)^_^'
  if (reserved.some(word => nickname.includes(word))) return `昵称不能包含限制内容(${reserved.join('、')})!`
  if (intro.length < 12 || intro.length > 60) return '个性简介长度范围(12-60个字)^_^'
}
