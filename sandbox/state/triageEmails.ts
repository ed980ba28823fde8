/*
 * Builds the e-mails with bills and receipts that wait in Maya's inbox, or have been dismissed
 * there. email derives the receiving mailbox and the description of the attached file, and the
 * details, spread last, can replace any of it.
 */
import { MailboxType, TriageEmailRequestStatus } from '#/contracts/inbox/triageEmails';
import type { TriageEmailRequestRecord } from '#/contracts/records/inbox';
import { byId } from './byId';
import { dayAt } from './dates';

function email(
  file: string,
  details: Pick<TriageEmailRequestRecord, 'id' | 'senderEmail' | 'subject' | 'createdAt'> &
    Partial<TriageEmailRequestRecord>,
): TriageEmailRequestRecord {
  // Settled before the object is built, because sentTo depends on it: an e-mail without a type
  // counts as unpaid and goes to the mailbox for bills, a paid one to that for receipts.
  const mailboxType = details.mailboxType ?? MailboxType.Unpaid;
  // The file name serves as id and in both paths. Any ending but ".pdf" is declared a JPEG, so
  // give only files of these two kinds: "taxi.jpg" becomes image/jpeg, "print.pdf"
  // application/pdf.
  return {
    userId: 'maya',
    status: TriageEmailRequestStatus.Pending,
    mailboxType,
    sentTo: mailboxType === MailboxType.Paid ? 'receipts@halden.example' : 'bills@halden.example',
    file: {
      id: file,
      url: `/files/${file}`,
      downloadUrl: `/files/${file}`,
      contentType: file.endsWith('.pdf') ? 'application/pdf' : 'image/jpeg',
    },
    ...details,
  };
}

/** What suppliers and colleagues sent to the company's mailboxes. */
export const createTriageEmails = (): Record<string, TriageEmailRequestRecord> =>
  byId([
    email('signage.pdf', {
      id: 'email-banners',
      accountId: 'halden-uk',
      senderName: 'Mendip Signs',
      senderEmail: 'accounts@mendip-signs.example',
      subject: 'Invoice MS-0412 for your roller banners',
      createdAt: dayAt(1, '10:35'),
    }),
    email('taxi.jpg', {
      id: 'email-taxi',
      accountId: 'halden-uk',
      mailboxType: MailboxType.Paid,
      senderEmail: 'no-reply@avon-cabs.example',
      forwarderEmail: 'maya@halden.example',
      subject: 'Your receipt',
      createdAt: dayAt(2, '22:05'),
    }),
    // Nobody knows for which of Maya's companies it is.
    email('print.pdf', {
      id: 'email-leaflets',
      senderName: 'Clifton Press',
      senderEmail: 'hello@clifton-press.example',
      subject: 'Invoice CP-7745',
      createdAt: dayAt(4, '09:15'),
    }),
    email('coffee.jpg', {
      id: 'email-coffee',
      accountId: 'halden-uk',
      mailboxType: MailboxType.Paid,
      senderName: 'Coastline Coffee',
      senderEmail: 'till@coastline-coffee.example',
      subject: 'Thanks for stopping by',
      status: TriageEmailRequestStatus.Dismissed,
      processedOn: dayAt(13, '08:00'),
      createdAt: dayAt(14, '08:41'),
    }),
  ]);
