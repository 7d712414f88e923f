// Written by scripts/pictures/letters.mjs, together with letters.bin, from Noto Sans CJK, which is under the SIL Open Font License 1.1.
export const letters = 'BCD一万东中丰临主丽之乐书云亭人儿光公兰兴凤凰创北区华南厂原县口合同名向听和园国地城塘外大天头学宁安实家宿寿小屏山岚岭岸市平幸幼库府康御心才文新昌明星映春晖景月望杏村松林枫柳校桂桐桥梧棠樟民水江沙河泉泽洋洲海涛清渡湖湾湿溪滨潮玉珠畔白百石码碧福禾秀科稻站竹第紫纺织绕绣绿翠老育舍船色花苑荆荫荷薇街语诺路速道都采里金铁银锦镇长门阳院陵雅青风香验高鸣鹅鹭鼎龙'
