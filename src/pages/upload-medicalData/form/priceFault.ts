/** What is wrong with a typed price, in the words of a toast; `undefined` for a good one. */
export function priceFault(price: string, maxPrice: number) {
  if (!price.trim()) return '请输入价格';
  if (!/^[1-9]\d*$/.test(price)) return '请输入整数价格';
  return Number(price) > maxPrice ? `请输入小于${maxPrice}元` : undefined;
}
