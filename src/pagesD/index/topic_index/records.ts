/**
 * The empty topic, whose values tell the types of its fields.
 */
export const topicItem = { url: '', thumb: '', name: '', status: 0, inCount: 0, inUser: [{ photo: '' }], content: '' }
