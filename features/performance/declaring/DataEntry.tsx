import { myCommonAction } from '#/data/common';
import { NativeLoader } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemAction } from '#/shell/systemActions';
import { store } from './dataEntryStore';
import { FairDeclaration } from './FairDeclaration';
import { resetProductSearch } from './ProductPicker';

/** Declares a sale, or changes one that nobody has approved yet. */
export class DataEntry extends NativeLoader<ScreenProps<'DataEntry'>> {
  override readonly store = store;

  override onOpen() {
    const { sendRequest } = this.store;
    if (!this.detail) resetProductSearch();
    void sendRequest(systemAction.loadCurrentUserManagers);
    void sendRequest(myCommonAction.loadFieldDefinitions, 'country');
    void sendRequest(myMechanicAction.loadCustomers, { Query: String(this.detail?.DeclareActorCode ?? '') });
  }

  /** Undefined for a new sale, and if the screen was opened by its URL, which turns the parameter into a string. */
  private get detail() {
    const detail = this.props.route.params?.detail;
    return typeof detail === 'object' ? detail : undefined;
  }

  override renderContent() {
    return <FairDeclaration detail={this.detail} />;
  }
}
