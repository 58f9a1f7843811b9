const length = 10;

/** The ten digits of a Turkish mobile number in whatever has been typed, pasted or filled in. */
export function phoneDigits(text: string): string {
  const digits = text.replace(/\D/g, '');
  // Address books write "+90" or "0" in front.
  return (digits.length > length ? digits.replace(/^(90|0)/, '') : digits).slice(0, length);
}

/** (555) 123 45 67, as far as it has come. It never ends in a mark, or nobody could delete past it. */
export function phoneText(digits: string): string {
  const parts = [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6, 8), digits.slice(8, 10)].filter(Boolean);
  const [area, ...rest] = parts;
  if (!area) return '';
  return rest.length ? `(${area}) ${rest.join(' ')}` : `(${area}`;
}
