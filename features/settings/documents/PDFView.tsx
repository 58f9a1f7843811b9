import { ajax, encodeValue, NativeLoader } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { PdfView } from '#/ui-kit/pdf/PdfView';

/** Nowhere, for an id that would lead to another address. */
const storedAt = (blobId = '') => (/^\.{0,2}$/.test(blobId) ? '' : ajax.getUrl(`/api/Download/${encodeValue(blobId)}`));

/** One document, by its address or by the id under which the server keeps it. */
export class PDFView extends NativeLoader<ScreenProps<'PDFView'>> {
  override onOpen() {
    this.props.navigation.setOptions({ title: this.props.route.params?.title || 'Detay' });
  }

  override renderContent() {
    const { url, blobId } = this.props.route.params ?? {};
    return <PdfView address={url || storedAt(blobId)} />;
  }
}
