/**
 * What the trial city has to show: the queries of pages that show one thing, and what reads of the portal are asked with.
 * Pages and reads that need nothing beyond `common` have no line here.
 */
export const examples: Record<string, string> = {
  'pages/index/find_detail': 'objtype=user_content&objval=90001',
  'pages/index/search_result': 'keys=江',
  'pagesA/index/house_pingce': 'hid=101',
  'pagesA/index/ljyxf_loudong': 'hid=101&xf_lpid=301',
  'pagesA/index/ljyxf_room': 'hid=101&xf_lpid=301',
  'pagesA/index/xuanfang_house': 'hid=101&xf_lpid=301',
  'pagesA/index/xuanfang_room': 'hid=101&xf_lpid=301',
  // Pages of the client's own origin make the browser complain of the frame around them.
  'pagesA/index/webview_normal': `url=${encodeURIComponent(`http://localhost:${process.env.PORT ?? 5290}/topic-page/1`)}`,
  'pagesA/index/zt_detail': 'id=2',
  'pagesB/index/house_ask': 'hid=101&hname=望江云璟',
  'pagesB/index/house_comment': 'hid=101&hname=望江云璟',
  'pagesB/index/house_comment_set': 'hid=101&hname=望江云璟',
  'pagesB/index/house_detail_audio': 'hid=101',
  'pagesB/index/house_loudong': 'hid=101&hname=望江云璟',
  'pagesB/index/house_pk_result': 'hids=101,102,103',
  'pagesB/index/house_units': 'hid=101&hname=望江云璟',
  'pagesB/index/house_units_detail': 'id=3001',
  'pagesB/index/house_units_pingce': 'id=3001',
  'pagesB/index/house_units_pk_result': 'ids=3001,3002',
  'pagesB/index/house_wantsee': 'hid=101&seeid=121001',

  '/house.php detail_reply_more': 'pid=70001',
  '/house_units.php units_detail': 'id=3001',
  '/house_units.php setPoster': 'id=3001',
  '/house_units.php comment': 'id=3237',
  '/house_units.php comment_list': 'id=3237',
  '/house_vr.php info': 'id=3001',
  '/indexs.php ztinfo': 'id=1',
  '/message.php myMessageSys': 'type=1&hid=0',
  '/search.php result_list': 'stype=xf',
  '/user.php my_collect': 'type=2',
  '/user.php my_history': 'type=house&ids=101|102',
  '/user.php my_live': 'uid=3',
  '/user.php chatCustomerInfo': 'uid=3&cid=120036',
  '/user.php my_card_code': 'get_id=98512',
  '/user.php my_special_code': 'get_id=98516',
  '/user.php my_card_hexiao': 'get_id=98512',
  '/user.php my_special_hexiao': 'get_id=98516',
}

/** What every read of the portal is asked with, unless its own line says otherwise. */
export const common = 'uid=1&hid=101&xf_lpid=301&objtype=user_content&objval=90001'
