#!/bin/sh
# Makes the files that pages name by path and that are no pictures: the notification sound and two display fonts.
# Needs Debian's ffmpeg, fonttools, fonts-bebas-neue and fonts-smiley-sans.
set -e
cd "$(dirname "$0")/../../public"
fonts=${FONTS:-/usr/share/fonts}

mkdir -p static/sound font
first='min(1,t*120)*exp(-7*t)*(sin(2*PI*880*t)+0.3*sin(2*PI*1760*t))'
second='gte(t,0.13)*min(1,(t-0.13)*120)*exp(-5.500*(t-0.13))*(sin(2*PI*1318.500*(t-0.13))+0.25*sin(2*PI*2637*(t-0.13)))'
ffmpeg -v error -y -f lavfi -i "aevalsrc='0.34*($first+$second)':s=44100:d=0.95" \
  -af 'afade=t=out:st=0.75:d=0.2' -ac 1 -b:a 64k -map_metadata -1 static/sound/notification.mp3

# Figures and signs of money for large amounts.
pyftsubset "$fonts/opentype/bebas-neue/BebasNeue-Bold.otf" --output-file=font/dincond.otf \
  --text='0123456789.,+-%:/¥￥ ABCDEFGHIJKLMNOPQRSTUVWXYZ' --name-IDs='*'

# The characters that campaigns hand out one by one to be collected.
pyftsubset "$fonts/truetype/smiley-sans/SmileySans-Oblique.ttf" --output-file=font/sjkbys.ttf --layout-features='' --name-IDs='*' \
  --text='0123456789！？，。·集字送好礼福禄寿喜财安家乐业新春快恭发大吉利万事如意心想成平健康幸团圆和美满置房买卖租看选住楼市惠民生活节日贺岁迎国庆中秋端午元宵龙蛇马羊猴鸡狗猪鼠牛虎兔年月星期天地人你我他们的一二三四五六七八九十百千亿金银玉宝贵富荣华花开有余步高升兴旺盛前程似锦双临门招进学区品质优精湖山水江海园林城景尚居庭院府邸公馆里巷阳光春夏冬风云雨雪清明静雅致远东南西北左右上下来去回归到得享受爱相约携手同行共创未梦实现启航奋斗加油胜勇智信义仁孝善真诚谢感恩祝愿每个是不在了为这就要出会可也对能子时多过学工动面所方行定法本分现经力理起小主长用没道点么它两头后作成部度全又正体当合间次最水外无加解世气放红包口令抢领券折扣特价团购首付免费奖品抽中'
