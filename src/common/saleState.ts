/** Some replies only name a project's state. */
export const saleStateOf = (name: string) => Math.max(0, ['', '在售', '待售', '售罄'].indexOf(name))
