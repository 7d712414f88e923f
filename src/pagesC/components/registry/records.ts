/** Somebody who works for a registered agency, with some of the homes that he or she sells. */
export const practitionerItem = {
  uid: 0,
  headimg: '',
  realname: '',
  company_name: '',
  /** How the authorities rate the person. */
  xinyong: '',
  url: '',
  chat_url: '',
  call_phone: '',
  house_data: [{ photo: '', title: '', units: '', area: '', price: 0, url: '' }],
}

/** A registered agency. */
export const companyItem = { agency_name: '', filing_status_text: '', filing_date: '', legal_person: '', phone: '', url: '' }
