/** What the record of everybody with a profession holds. */
export const person = { user_group: 3, is_rz: 0, realname: '', servicephone: '', workphoto: '', workphototips: '', tips: '' }

export type Person = typeof person

export const personChecks = ({ realname, servicephone }: Person) => ({
  请填写您的真实姓名: nameReg.test(realname),
  请填写您的手机号码: phoneReg.test(servicephone),
})

/** What the certifications of designers and consultants have in common, see `useCertification`. */
export const profession = (group: 7 | 9, name: string) => ({
  ask: { ac: `renzheng${group}` },
  photoOf: ({ workphoto }: Person) => workphoto,
  warning: ({ is_rz, user_group }: Person) =>
    is_rz === 1 &&
    (user_group === group
      ? `您已经通过${name}认证,如果再次提交,将重新进入审核状态?`
      : '您现在已经通过了其他身份认证,如果再次提交,身份将发生改变并重新进入审核状态?'),
  refusalMs: 6000,
  mask: true,
})
