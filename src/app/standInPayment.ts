/** What the client hands to a phone's shop. */
interface Payment {
  cpOrderId: string;
  productId: string;
  productName: string;
  productDesc: string;
  productPrice: string;
  roleId: string;
  roleName: string;
  serverName: string;
}

/** Storage key of payments that the server hasn't confirmed yet. They survive a reload, as in a real shop. */
const untoldKey = 'stand-in-shop';
/**
 * Milliseconds between two attempts while requests fail or their answers aren't JSON.
 */
const retryDelay = 2000;

/**
 * True while the loop in `tellServer` runs, so that a second call returns at once. The running
 * loop also picks up payments added meanwhile, because it reads the storage again in each round.
 */
let isTelling = false;

/** Plays a phone's shop: shows the product and asks for a confirmation. It takes no money. */
export function askToPay(text: string): void {
  const payment: Payment = JSON.parse(text);
  const { productName, productDesc, productPrice, roleName, serverName } = payment;
  const lines = [
    line('h2', productName),
    line('p', productDesc),
    line('strong', `¥ ${Number(productPrice).toFixed(2)}`),
    line('small', `充值给${serverName ? `${serverName}的` : ''} ${roleName}`),
    line('small', '这只是演示，不会真的扣款'),
  ];
  openSheet(lines, {
    取消: () => {},
    确认支付: () => {
      // Stored before the server is told, so a reload during the request doesn't lose the payment.
      remember([...untold(), payment]);
      void tellServer();
    },
  });
}

/**
 * Makes one button per entry of `choices`, in the order of its keys. The last one gets the blue
 * style, so the confirming choice belongs at the end.
 */
function openSheet(lines: HTMLElement[], choices: Record<string, () => void>): void {
  const sheet = document.createElement('dialog');
  const row = document.createElement('footer');
  for (const [name, choose] of Object.entries(choices)) {
    const button = line('button', name);
    button.addEventListener('click', () => {
      sheet.close();
      choose();
    });
    row.append(button);
  }
  sheet.className = 'stand-in-shop';
  sheet.append(line('style', looks), line('header', '演示商店'), ...lines, row);
  // Escape also closes a modal dialog, without running a choice. Removing the sheet on `close`
  // covers both ways.
  sheet.addEventListener('close', () => sheet.remove());
  // Has to come before `showModal`, which throws for an element outside the document.
  document.body.append(sheet);
  sheet.showModal();
}

const untold = (): Payment[] => JSON.parse(localStorage.getItem(untoldKey) ?? '[]');
const remember = (payments: Payment[]) => localStorage.setItem(untoldKey, JSON.stringify(payments));

/** Tells the server about payments until it has confirmed them. It credits each order only once. */
export async function tellServer(): Promise<void> {
  if (isTelling) return;
  isTelling = true;
  // Takes the oldest payment until the list is empty. One that gets no answer stays in front and
  // holds up those behind it.
  for (let [payment] = untold(); payment; [payment] = untold()) {
    // Reads the list again after the request, since another payment may have been stored in the
    // meantime. Writing back the earlier list would drop it.
    if (await tell(payment)) remember(untold().filter(({ cpOrderId }) => cpOrderId !== payment.cpOrderId));
    else await new Promise((done) => setTimeout(done, retryDelay));
  }
  isTelling = false;
}

/** Returns whether the server has answered. */
async function tell({ cpOrderId, productId, productPrice, roleId }: Payment): Promise<boolean> {
  const query = new URLSearchParams({ cpOrderId, productId, productPrice, roleId });
  try {
    const response = await fetch(`/publisher/OrderPaid.php?${query}`, { method: 'POST' });
    const { code } = await response.json();
    // A refusal counts as an answer too: the payment leaves the list, and the player gets a
    // message instead of another attempt.
    if (code !== 1) openSheet([line('h2', '支付失败'), line('p', '订单无效，款项已退回')], { 知道了: () => {} });
    return true;
  } catch {
    return false;
  }
}

function line(tag: string, text: string): HTMLElement {
  const element = document.createElement(tag);
  element.textContent = text;
  return element;
}

/**
 * Sits in a `style` element inside each sheet and goes away with it. The rule that turns the
 * sheet's children into blocks would show this text as well, hence the `display: none`.
 */
const looks = `
  .stand-in-shop { width: 340px; border: 0; border-radius: 18px; padding: 0 24px 22px; text-align: center; color: #222;
    font: 15px/1.5 'Noto Sans SC', system-ui, sans-serif; background: #fff; box-shadow: 0 18px 60px #0008; }
  .stand-in-shop::backdrop { background: #0009; }
  .stand-in-shop > * { display: block; margin: 6px 0; }
  .stand-in-shop > style { display: none; }
  .stand-in-shop header { margin: 0 -24px 14px; padding: 10px; background: #f2f3f5; color: #777; font-size: 13px; }
  .stand-in-shop h2 { font-size: 19px; }
  .stand-in-shop strong { font-size: 30px; margin: 10px 0; }
  .stand-in-shop small { color: #777; }
  .stand-in-shop footer { display: flex; gap: 12px; margin-top: 18px; }
  .stand-in-shop button { flex: 1; height: 46px; border: 0; border-radius: 12px; font: inherit; font-weight: 600;
    background: #eceef1; color: #444; cursor: pointer; }
  .stand-in-shop button:last-child { background: #1677ff; color: #fff; }
`;
