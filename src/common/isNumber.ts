/** Whether the text is an amount as people type it: "12", "12," or "0.99". */
export const isNumber = (text: string) => /^\d+[.,]?\d{0,2}$/.test(text);
