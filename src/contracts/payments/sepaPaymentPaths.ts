/** Paths of SEPA payments made from a card. Route patterns are built with `encodeParams` off. */
export class RequestPathsFactory {
  readonly encodeParams: boolean;

  constructor({ encodeParams }: { encodeParams: boolean }) {
    this.encodeParams = encodeParams;
  }

  sepaPaymentsInit(cardId: string | number): string {
    return `/cards/${this.encodeParam(cardId)}/sepa-payments`;
  }

  /**
   * Card 7 and payment 42 give '/cards/7/sepa-payments/42/confirm'. The methods build on each
   * other, so a changed prefix reaches all three paths.
   */
  sepaPaymentsConfirm(cardId: string | number, paymentId: string | number): string {
    return `${this.sepaPaymentGet(cardId, paymentId)}/confirm`;
  }

  sepaPaymentGet(cardId: string | number, paymentId: string | number): string {
    return `${this.sepaPaymentsInit(cardId)}/${this.encodeParam(paymentId)}`;
  }

  /**
   * With encoding on, 'a/b' becomes 'a%2Fb' and stays one segment; ':cardId' would become
   * '%3AcardId', which no longer works as a route parameter.
   */
  encodeParam(value: string | number): string {
    return this.encodeParams ? encodeURIComponent(value) : String(value);
  }
}
