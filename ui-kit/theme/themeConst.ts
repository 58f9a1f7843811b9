import { chooseTenant } from '#/config/tenants';
import { buildThemeKey } from '#/config/theme-key';
import { createEmitter } from '#/platform/createEmitter';
import {
  defaultColors,
  defaultSpace,
  defaultText,
  elevation,
  type ThemeColors,
  type ThemeSpace,
  type ThemeText,
} from './defaults';

/** The duel banner of the current root, which registers it as `NotificationRef`. */
export interface NotificationBanner {
  forceDuelStatus(): void;
  hasActiveDuel(): boolean;
  hasWaitingActiveDuel(): boolean;
  hideDuelNotification(): void;
}

/** No screen uses this yet, but other programs may. */
export interface ThemeListener {
  onChangeConfig(): void;
}

// For tenants without a portal of their own.
const defaultPortal = chooseTenant('Development').block.App?.ApiUrl + '/mx';

/**
 * Colors, sizes, font, language and addresses of the current tenant. They can change while the app runs, so read them
 * while rendering. `useTheme` also renders the component again.
 */
export class ThemeConst {
  /** A bare language ("tr") or one with a region ("tr-TR"). */
  LangCode = 'tr';
  AppTheme = '';
  AppStoreUrl = '';
  AppGalleryUrl = '';
  PlayStoreUrl = '';
  DefaultUrl = defaultPortal;
  NotificationRef: NotificationBanner | null = null;
  props: ThemeListener | null = null;
  readonly Elevation = elevation;
  Colors: ThemeColors = defaultColors;
  Fonts: { Default: string } = { Default: 'Poppins' };
  Space: ThemeSpace = defaultSpace;
  Text: ThemeText = defaultText;

  private readonly reloaded = createEmitter();
  readonly watch = this.reloaded.listen;

  constructor() {
    this.init(buildThemeKey());
  }

  /** Applies a tenant's settings. Whatever the tenant doesn't set keeps its current value. */
  init(key: string): void {
    const { key: AppTheme, block } = chooseTenant(key);
    this.AppTheme = AppTheme;

    if (block.Colors) {
      const own = block.Colors;
      const merged: ThemeColors = { ...this.Colors, ...own };
      this.Colors = {
        ...merged,
        PrimaryTextColor: own.PrimaryTextColor || merged.PrimaryDarkColor,
        SecondaryTextColor: own.SecondaryTextColor || `${merged.PrimaryDarkColor}9A`,
        TertiaryTextColor: own.TertiaryTextColor || `${merged.TertiaryColor}9A`,
        ParamProgressStart: own.ParamProgressStart || merged.ProgressStart,
        ParamProgressMiddle: own.ParamProgressMiddle || merged.ProgressMiddle,
        ParamProgressEnd: own.ParamProgressEnd || merged.ProgressEnd,
        PrimaryBorderColor: own.PrimaryBorderColor || merged.PrimaryDarkColor,
      };
    }
    if (block.Space) this.Space = { ...this.Space, ...block.Space };
    if (block.Text) this.Text = { ...this.Text, ...block.Text };
    if (block.Fonts) this.Fonts = { ...this.Fonts, ...block.Fonts };

    this.DefaultUrl = block.DefaultUrl || this.DefaultUrl;
    this.LangCode = block.LangCode || this.LangCode;
    this.AppStoreUrl = block.AppStoreUrl || this.AppStoreUrl;
    this.AppGalleryUrl = block.AppGalleryUrl || this.AppGalleryUrl;
    this.PlayStoreUrl = block.PlayStoreUrl || this.PlayStoreUrl;
  }

  /** Texts keep their language until `changeLanguage` is called. No screen uses this yet, but other programs may. */
  setLangCode(code: string): void {
    this.LangCode = code;
  }

  reloadConfig(key: string): void {
    this.init(key);
    this.props?.onChangeConfig();
    this.reloaded.emit();
  }

  /** Returns to the settings of the build when a session ends, so that nothing of the user's tenant remains. */
  restart(): void {
    this.LangCode = 'tr';
    this.AppStoreUrl = '';
    this.AppGalleryUrl = '';
    this.PlayStoreUrl = '';
    this.DefaultUrl = defaultPortal;
    this.Colors = defaultColors;
    this.Fonts = { Default: 'Poppins' };
    this.Space = defaultSpace;
    this.Text = defaultText;
    this.reloadConfig(buildThemeKey());
  }

  /** No screen uses this yet, but other programs may. */
  setOnChangeConfig(listener: ThemeListener | null): void {
    this.props = listener;
  }
}

export const themeConst = new ThemeConst();
