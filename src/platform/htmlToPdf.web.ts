/** A4 in CSS pixels. */
const paper = { width: 794, height: 1123 };

/** The newest file of each name: it takes the place of the one before. */
const written = new Map<string, string>();

/** Lays a document out beside the screen, without running its scripts. */
function layOut(html: string): Promise<HTMLIFrameElement> {
  const frame = document.createElement('iframe');
  frame.sandbox.add('allow-same-origin');
  frame.ariaHidden = 'true';
  frame.style.cssText = `position:fixed;top:0;left:-200vw;visibility:hidden;border:0;width:${paper.width}px;height:${paper.height}px`;
  frame.srcdoc = html;
  return new Promise((resolve) => {
    frame.addEventListener('load', () => resolve(frame), { once: true });
    document.body.append(frame);
  });
}

/** Each `page` block becomes a picture that fills one page, so the file needs no font for "₹". */
export async function htmlToPdf(html: string, name: string): Promise<string> {
  const [{ jsPDF }, { default: draw }] = await Promise.all([import('jspdf'), import('html2canvas')]);
  const frame = await layOut(html);
  try {
    const body = frame.contentDocument?.body;
    if (!body) throw new Error('PDF file was not created');
    const blocks = [...body.querySelectorAll<HTMLElement>('.page')];
    // The drawing copies the whole document each time, so it is shown one block at a time.
    for (const block of blocks) block.remove();

    const pdf = new jsPDF({ unit: 'pt', format: 'a4' });
    const { pageSize } = pdf.internal;
    for (const [index, block] of (blocks.length ? blocks : [body]).entries()) {
      if (block !== body) body.replaceChildren(block);
      const picture = await draw(block, { scale: 1.6, useCORS: true, logging: false });
      const fit = Math.min(pageSize.getWidth() / picture.width, pageSize.getHeight() / picture.height);
      if (index) pdf.addPage();
      pdf.addImage(
        picture.toDataURL('image/jpeg', 0.85),
        'JPEG',
        0,
        0,
        picture.width * fit,
        picture.height * fit,
      );
    }

    URL.revokeObjectURL(written.get(name) ?? '');
    const address = URL.createObjectURL(pdf.output('blob'));
    written.set(name, address);
    return address;
  } finally {
    frame.remove();
  }
}
