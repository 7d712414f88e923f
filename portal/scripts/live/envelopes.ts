/*
 * Hands out the shares of a room's red envelope rounds and shows who got what. A round keeps two
 * lists, `shares` and `claims`, and the claim at a place owns the share at the same place. Claims
 * may therefore only be added at the end, never sorted or removed; the lists shown pair the two
 * before they put the latest first. Shares are in cents.
 */
import { city } from '../../city'
import { credit } from '../../city/assets'
import { saleStates } from '../../city/projects'
import { roundsOf } from '../../city/rounds'
import { ago, second } from '../../city/time'
import { link } from '../../links'
import { areaText, author, chatAbout, distText } from '../../rows'
import { Refusal, type Ask } from '../../script'
import { claimersOf } from '../../shared/liveRoom'
import { roomOf } from './room'

/** A claim is named by its round and its place there. */
const PLACES = 100000
/**
 * A missing share counts as 0 and reads `0.00`; 150 cents read `1.50`.
 */
const yuan = (cents = 0) => (cents / 100).toFixed(2)

/** Takes an envelope out of a round. */
export function getEnve(ask: Ask) {
  const { id: liveId } = roomOf(ask, 'lid')
  const { id: userId } = ask.member
  const rounds = roundsOf(liveId)
  // An unknown round falls back on the room's first one.
  const round = rounds.find(({ id }) => id === ask.number('rid')) ?? rounds[0]
  if (!round) throw new Refusal('红包还没有开始')
  const before = round.claims.findIndex(claim => claim.userId === userId)
  // The number of claims so far is the place of the next share. Past the last share this is
  // undefined, which means the round is used up.
  const share = round.shares[round.claims.length]
  // The earlier claim is looked at first, so somebody who already has a share gets `exist` even
  // when none are left.
  const status = before >= 0 ? 'exist' : share === undefined ? 'fail' : 'success'
  const place = before >= 0 ? before : round.claims.length
  // Nothing is awaited between reading the place and adding the claim, so two requests can't take
  // the same share.
  if (status === 'success' && share) {
    round.claims.push({ userId, time: Date.now() })
    // The account is credited in yuan: a share of 250 cents adds 2.5.
    credit(userId, share / 100, '直播间抢红包', { label: '红包' })
  }
  // Round 3 and place 2 make the claim id 300002. `exist` gives the id of the earlier claim, and
  // `fail` gives 0.
  return {
    status,
    message: '',
    enverid: round.id,
    envegetid: status === 'fail' ? 0 : round.id * PLACES + place,
    envecount: rounds.length,
    enveuser: claimersOf(liveId),
    enveid: rounds[0]?.id ?? 0,
  }
}

export function enveResult(ask: Ask) {
  const round = city.rounds.get(ask.number('rid'))
  if (!round) throw new Refusal('没有这一轮红包')
  const live = city.lives.must(round.liveId)
  const project = city.projects.must(live.projectId)
  // Undoes the claim id: 300002 less 300000 is place 2. The 0 of a failed try gives a negative
  // place, where there is no claim, so no amount is shown.
  const place = ask.number('id') - round.id * PLACES
  const isOwn = round.claims[place]?.userId === ask.number('uid')
  const { headimg, nickname } = author(live.userId)
  return {
    envetop: '/static/enve/hb_bg.jpg',
    enveimg: headimg,
    envedesc: `${nickname}的红包`,
    envebless: '恭喜发财，大吉大利',
    envemoney: isOwn ? yuan(round.shares[place]) : 0,
    envenotip: isOwn ? '' : '看看大家的手气',
    house: {
      hid: project.id,
      hname: project.name,
      url: link.project(project.id),
      saleText: saleStates[project.saleState],
      price: project.price || '',
      distText: distText(project),
      areaText: `建面${areaText(project)}㎡`,
      phone: project.phone,
      chaturl: chatAbout(project),
    },
    enveget: round.claims.length,
    envenum: round.shares.length,
    getList: round.claims.map(({ userId, time }, index) => ({ ...author(userId), create_time: ago(time), money: yuan(round.shares[index]) })).reverse(),
  }
}

/** Everybody who has got something in a room, the last first. */
export const live_enve_get = (ask: Ask) =>
  ask.page(
    roundsOf(roomOf(ask, 'lid').id)
      .flatMap(({ claims, shares }) => claims.map((claim, index) => ({ ...claim, share: shares[index] })))
      .sort((a, b) => b.time - a.time),
    ({ userId, time, share }) => ({ ...author(userId), create_time: second(time).slice(5), money: yuan(share) }),
  )
