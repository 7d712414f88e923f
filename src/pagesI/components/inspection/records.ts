/** Somebody of the service to call or to write to. */
export const serviceAgent = { url: '', headimg: '', rz_img: '', nickname: '', desc: '', phone: '', chaturl: '' }
