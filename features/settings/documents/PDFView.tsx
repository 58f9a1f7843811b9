import { ajax, encodeValue, NativeLoader } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { PdfView } from '#/ui-kit/pdf/PdfView';

/** Returns an empty address for ids such as "..", which would lead to another path. */
const blobAddress = (blobId = '') =>
  /^\.{0,2}$/.test(blobId) ? '' : ajax.getUrl(`/api/Download/${encodeValue(blobId)}`);

/** Shows a PDF document by its address, or by its id on the server. */
export class PDFView extends NativeLoader<ScreenProps<'PDFView'>> {
  override onOpen() {
    this.props.navigation.setOptions({ title: this.props.route.params?.title || 'Detay' });
  }

  override renderContent() {
    const { url, blobId } = this.props.route.params ?? {};
    return <PdfView address={url || blobAddress(blobId)} />;
  }
}
