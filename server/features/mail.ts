import type { Mail } from '#gen/proto'
import { configNumber, counted, type MyItemData, notices, ResType } from '../../src/tables'
import { daySeconds } from '../clock'
import { type Feature, part } from '../feature'
import { reached } from '../goals'
import { give, giveQuietly, sumItems, toGain } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'

/** Keys of `Mail` rows. */
export const Template = { welcome: 1, giftCode: 8, travelNotes: 15 } as const

const mailbox = part('mail', player => ({
  /** Number of mails whose attachments the player has received, including deleted ones. */
  taken: 0,
  mails: [
    write(player, {
      template: Template.welcome,
      items: [
        counted(ResType.DIAMOND, 500),
        counted(ResType.MENPIAO, 100),
        // Enough experience for level 2.
        counted(ResType.EXP_ROLE, 60),
      ],
    }),
    write(player, { template: Template.travelNotes }),
  ],
}))

reached.takeMail = player => mailbox(player).taken

const life = 30 * daySeconds
/**
 * For code 1, the client says that attachments can't be claimed now. For any other code, it says that claiming has
 * failed.
 */
const nothingToTake = 2

interface Letter {
  title?: string
  content?: string
  /** Key of the `Mail` row with the text, in place of `title` and `content`. */
  template?: number
  /** Values for the placeholders in the template's text: `params.name` replaces `{name}`. */
  params?: Record<string, string>
  items?: MyItemData[]
  /**
   * Time of the mail in seconds, if it is about something that happened while the player was away. By default, the
   * current time.
   */
  sentAt?: number
  /** Merges the mail with an unread one of the same template, so that there is only one, however often it is sent. */
  joins?: boolean
}

function write(player: Player, { title, content, template, params, items, sentAt }: Letter): Mail {
  return {
    mail_id: player.newId(),
    readed: 0,
    extract: 0,
    send_at: sentAt ?? player.now,
    expire_at: player.now + life,
    title: title ?? '',
    content: content ?? '',
    important: 0,
    attachment: sumItems(items ?? []).map(toGain),
    params: Object.entries(params ?? {}).map(([name, value]) => ({
      param_name: `{${name}}`,
      param_value: value,
    })),
    mail_tid: template ?? 0,
  }
}

/** Adds a mail to the player's mailbox. If it is full, the oldest mails are removed. */
export function sendMail(player: Player, letter: Letter) {
  const box = mailbox(player)
  const mail = write(player, letter)
  const isJoined = ({ mail_tid, readed }: Mail) => !!letter.joins && mail_tid === letter.template && !readed
  const earlier = box.mails.find(isJoined)
  if (earlier) {
    mail.mail_id = earlier.mail_id
    mail.attachment = sumItems(giftsOf([earlier, mail])).map(toGain)
    box.mails = box.mails.filter(other => other !== earlier)
  }
  box.mails.push(mail)
  player.send('RespMails', { mails: [mail] })
  const capacity = configNumber('mailsKept')
  remove(player, box.mails.slice(0, Math.max(0, box.mails.length - capacity)))
}

/** Removes mails. The player receives their unclaimed attachments first. */
function remove(player: Player, gone: Mail[]) {
  if (!gone.length) return
  const forgotten = gone.filter(hasGift)
  giveQuietly(player, giftsOf(forgotten))
  const box = mailbox(player)
  box.taken += forgotten.length
  box.mails = box.mails.filter(mail => !gone.includes(mail))
  player.send('RespMailRemoved', { mail_id: gone.map(mail => mail.mail_id) })
}

const giftsOf = (mails: Mail[]) =>
  mails.flatMap(mail =>
    mail.attachment.map(({ clazz, id, num }) => ({ itemclazz: clazz, itemid: id, count: num })),
  )

const hasGift = (mail: Mail) => mail.attachment.length > 0 && !mail.extract

/** The mail with this id, or all mails for 0. */
function chosen(player: Player, id: number) {
  const { mails } = mailbox(player)
  const found = id ? mails.filter(mail => mail.mail_id === id) : mails
  if (id && !found.length) refuse(`No mail ${id}`)
  return found
}

export const mail: Feature = {
  login: player => player.send('RespMails', { mails: mailbox(player).mails }),

  nextAt: player => Math.min(...mailbox(player).mails.map(mail => mail.expire_at)),

  due(player) {
    remove(
      player,
      mailbox(player).mails.filter(mail => mail.expire_at <= player.now),
    )
  },

  requests: {
    ReqMailOpen(player, { mail_id }) {
      if (!mail_id) refuse('The mail id is missing')
      const mails = chosen(player, mail_id)
      for (const mail of mails) mail.readed = 1
      player.send('RespMails', { mails })
    },

    ReqMailAttachment(player, { mail_id }) {
      const asked = chosen(player, mail_id)
      const mails = asked.filter(hasGift)
      // A second tap: the attachments have already been claimed.
      if (!mails.length && asked.some(mail => mail.extract)) return player.send('RespMails', { mails: asked })
      if (!mails.length) return player.send('RespMailAttachmentError', { code: nothingToTake })
      for (const mail of mails) mail.readed = mail.extract = 1
      mailbox(player).taken += mails.length
      give(player, giftsOf(mails))
      player.send('RespMails', { mails })
    },

    /** Id 0 removes all mails, except unread ones and those with unclaimed attachments. */
    ReqMailRemove(player, { mail_id }) {
      const mails = chosen(player, mail_id)
      if (mail_id && mails.some(hasGift)) refuse(notices.giftFirst)
      remove(
        player,
        mails.filter(mail => mail_id || (mail.readed && !hasGift(mail))),
      )
    },
  },

  commands: {
    'mail title'(player, ...words) {
      const items = [counted(ResType.GOLD, 1000)]
      sendMail(player, { title: words.join(' '), content: '测试邮件', items })
    },
  },
}
