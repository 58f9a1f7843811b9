import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { Commessage, Id } from '#/data/records';
import { Icon, List, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { type ISecondaryMenuProps, SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { underlined } from '#/ui-kit/menus/underlined';
import { EmptyPicture } from '#/ui-kit/pictures';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { EmptyState, type IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';
import { SearchBar } from '#/ui-kit/widgets/SearchBar';
import { questionsOf, tagsOf } from './questions';

interface QuestionStyles {
  itemStyle?: StyleProp<ViewStyle>;
  activeItemStyle?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  activeHeaderStyle?: StyleProp<ViewStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
}

export interface IHelpListProps extends QuestionStyles {
  faqs: Commessage[] | null;
  isLoading?: boolean;
  /** The tab to open first, if there is one with this name. */
  hashtag?: string;
  searchStyle?: StyleProp<ViewStyle>;
  searchInputStyle?: StyleProp<TextStyle>;
  /** Styles of the tabs. */
  secondaryMenuProps?: Partial<Omit<ISecondaryMenuProps<{ name: string }>, 'onItemSelected'>>;
  /** Replaces the default picture when nothing is found. */
  renderSvg?: () => ReactNode;
  emptyStateProps?: IEmptyStateProps;
}

/** Questions in tabs, with a search within the tab. Only one answer is open at a time. */
export function HelpList({ faqs, isLoading, hashtag, ...appearance }: IHelpListProps) {
  const theme = useTheme();
  const { hasPlusIconsInHelp, hasPlainHelpSearch } = useTenant();
  const [query, setQuery] = useState('');
  const [openId, setOpenId] = useState<Id | null>(null);
  const [choice, setChoice] = useState<{ tag: string; hashtag?: string } | null>(null);
  const tags = tagsOf(faqs);
  // The user's choice counts until a link names another tab, or the chosen one disappears.
  const isChosen = !!choice && choice.hashtag === hashtag && tags.includes(choice.tag);
  const tag = isChosen ? choice.tag : (tags.find((name) => name === hashtag) ?? tags[0] ?? '');

  const select = (chosen: string) => {
    setChoice({ tag: chosen, hashtag });
    setOpenId(null);
  };
  return (
    <>
      <SearchBar
        iconPosition={hasPlainHelpSearch ? 'left' : 'right'}
        containerStyle={[styles.search, appearance.searchStyle]}
        inputStyle={[styles.searchText, appearance.searchInputStyle]}
        onSearchChange={setQuery}
      />
      {(!faqs || tags.length > 0) && (
        <SecondaryMenu
          items={faqs && tags.map((name) => ({ name }))}
          titleMember="name"
          valueMember="name"
          activeItemValue={tag}
          showSingleItem
          {...(hasPlusIconsInHelp && underlined(theme))}
          {...(hasPlainHelpSearch ? { containerStyle: styles.plainStrip } : { singleContainerStyle: styles.strip })}
          {...appearance.secondaryMenuProps}
          onItemSelected={({ name }) => select(name)}
        />
      )}
      <List
        items={questionsOf(faqs, tag, query)}
        scrollResetKey={`${tag} ${query}`}
        keyExtractor={({ CommessageId }) => CommessageId}
        renderItem={({ item: question }) => (
          <Question
            {...appearance}
            question={question}
            isOpen={question.CommessageId === openId}
            onToggle={() => setOpenId(question.CommessageId === openId ? null : question.CommessageId)}
          />
        )}
        isLoading={isLoading}
        loading={<Placeholders />}
        empty={
          <EmptyState svg={appearance.renderSvg?.() ?? <EmptyPicture name="help" />} {...appearance.emptyStateProps} />
        }
        contentStyle={styles.list}
      />
    </>
  );
}

interface QuestionProps extends QuestionStyles {
  question: Commessage;
  isOpen: boolean;
  onToggle: () => void;
}

function Question({ question: { Name, Description }, isOpen, onToggle, ...appearance }: QuestionProps) {
  const { Colors, Elevation } = useTheme();
  const { hasPlusIconsInHelp } = useTenant();
  const openStyle = isOpen && [Elevation.Level2, { backgroundColor: Colors.DefaultBackground }];
  return (
    <View
      style={[
        styles.question,
        { borderColor: Colors.LightGray },
        isOpen && { backgroundColor: Colors.DefaultBackground },
        appearance.itemStyle,
        isOpen && appearance.activeItemStyle,
      ]}
    >
      <Touchable
        aria-expanded={isOpen}
        onPress={onToggle}
        style={[styles.header, openStyle, appearance.headerStyle, isOpen && appearance.activeHeaderStyle]}
      >
        <Text weight="700" style={styles.name}>
          {Name}
        </Text>
        {hasPlusIconsInHelp && <Icon outline={isOpen ? 'close' : 'plus'} size={20} color="#000000" />}
      </Touchable>
      {isOpen && (
        <Touchable role="none" activeOpacity={1} onPress={onToggle} style={styles.answer}>
          <HtmlView html={Description} textStyle={appearance.descriptionStyle} />
        </Touchable>
      )}
    </View>
  );
}

/** Lines of the placeholders, one number for each question. */
const lineCounts = [1, 1, 3, 1, 2];

function Placeholders() {
  return (
    <View>
      {lineCounts.map((count, row) => (
        <View key={row} style={styles.placeholder}>
          {Array.from({ length: count }, (_, line) => (
            <Skeleton key={line} height={20} />
          ))}
        </View>
      ))}
    </View>
  );
}

export const createHelpList = connectSlice(HelpList, ['faqs']);

const styles = StyleSheet.create({
  search: { margin: 16, marginBottom: 4 },
  searchText: { backgroundColor: 'transparent' },
  strip: { marginHorizontal: 16 },
  plainStrip: { backgroundColor: 'transparent', paddingHorizontal: 16 },
  list: { paddingHorizontal: 16, paddingBottom: 24 },
  question: { marginBottom: 8, borderWidth: 1, borderRadius: 10 },
  header: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, borderRadius: 10 },
  name: { flex: 1 },
  answer: { paddingHorizontal: 12, paddingVertical: 14 },
  placeholder: { gap: 6, paddingVertical: 12 },
});
