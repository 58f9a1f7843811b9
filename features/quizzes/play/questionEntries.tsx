import { useState } from 'react';
import { View } from 'react-native';
import type { Form, FormQuestion, Id } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { tenant } from '#/ui-kit/theme';
import { FormList } from '../catalogue/FormList';
import { DailyQuestion } from '../daily/DailyQuestion';
import { PrizeTabs } from '../prizes/PrizeTabs';
import { EndPicture } from './duel/EndPicture';
import { Versus } from './duel/Versus';
import { waitingIcon } from './duel/waitingIcon';
import { Question, type QuestionProps } from './Question';
import { QuestionHeader } from './QuestionHeader';

const named = (names: string[]) => names.map((Description, index) => ({ QuestionOptionId: index + 1, Description }));

export function aQuestion(more: Partial<FormQuestion> = {}): FormQuestion {
  return {
    QuestionId: 1,
    QuestionUType: 'SCHO',
    Description: 'Hangi kablo en hızlı şarjı sağlar?',
    QuestionOptions: named(['USB-A', 'USB-C', 'Micro USB', 'Mini USB']),
    ...more,
  };
}

const points = { PrizeType: 'SCR', PrizeMechanism: 'FIX', ScoreType: { Name: 'Puan', Icon: 'star' } };
const aForm: Form = {
  FormId: 1,
  FormUType: 'QUIZ',
  Name: 'Orion Ailesi',
  Summary: 'Bilgini sına, puan kazan.',
  ImageUrl: '/pictures/quizzes/phone.svg',
  BeginTime: '2026-03-02T09:00:00',
  FormPrizes: [
    { ...points, FormPrizeId: 1, MinLevel: 1, MaxLevel: 1, PrizeValue: 100 },
    { ...points, FormPrizeId: 2, MinLevel: 1, MaxLevel: 1, PrizeValue: 2, PrizeMechanism: 'MLT' },
    { ...points, FormPrizeId: 3, MinLevel: 2, MaxLevel: 5, PrizeValue: 50 },
  ],
};

interface ExampleProps extends Partial<QuestionProps> {
  question: FormQuestion | null;
  height?: number;
  chosen?: Id[];
}

function Example({ height = 420, chosen = [], ...props }: ExampleProps) {
  const [ids, setIds] = useState<Id[]>(chosen);
  const [text, setText] = useState('');
  return (
    <View style={{ height }}>
      <Question activeOptionIds={ids} onSelectedOptionIds={setIds} text={text} onFreeTextChanged={setText} {...props} />
    </View>
  );
}

const entry = (title: string, props: ExampleProps): GalleryEntry => ({ title, render: () => <Example {...props} /> });

export const questionEntries: GalleryEntry[] = [
  {
    title: 'QuestionHeader',
    render: function Header() {
      const [deadline] = useState(() => new Date(serverNow() + 125_400));
      return (
        <QuestionHeader
          formUType="QUIZ"
          deadline={deadline}
          question={aQuestion()}
          activeIndex={2}
          count={5}
          correctIndexes={[0]}
          wrongIndexes={[1]}
        />
      );
    },
  },
  entry('One choice, answered wrongly', {
    question: aQuestion(),
    chosen: [1],
    isCorrect: false,
    correctOptionIds: [2],
  }),
  entry('Several choices', { question: aQuestion({ IsMultiple: true }), chosen: [1, 3], hideMedia: true }),
  entry('A pair', {
    question: aQuestion({ OptionType: 'PLR', QuestionOptions: named(['Evet', 'Hayır']) }),
    hideMedia: true,
    height: 140,
  }),
  entry('Order', { question: aQuestion({ QuestionUType: 'RANK' }), hideMedia: true, height: 320 }),
  entry('Stars', {
    question: aQuestion({
      QuestionUType: 'RATE',
      OptionType: 'STR',
      OptionCount: 5,
      QuestionOptions: named([...'12345']),
    }),
    hideMedia: true,
    height: 260,
  }),
  entry('Score', {
    question: aQuestion({ QuestionUType: 'SNPS', OptionCount: 10, QuestionOptions: named([...'1234567890']) }),
    hideMedia: true,
    height: 220,
  }),
  entry('Free text', {
    question: aQuestion({ QuestionUType: 'FTXT', AnswerLength: 40 }),
    hideMedia: true,
    height: 220,
  }),
  entry('Sound', {
    question: aQuestion({
      QuestionUType: 'INFO',
      QuestionMedias: [{ MediaType: 'AUD', MediaUrl: '/api/Download/jingle' }],
    }),
    height: 260,
  }),
  entry('No question yet', { question: null }),
  {
    title: 'Question of the day',
    render: function Daily() {
      const [deadline] = useState(() => new Date(serverNow() + 60_000));
      return (
        <View style={{ height: 420, paddingTop: 48 }}>
          <DailyQuestion question={aQuestion()} deadline={deadline} />
        </View>
      );
    },
  },
  {
    title: 'Pictures of a duel',
    render: () => (
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}>
        {tenant.duelWaiting && waitingIcon()}
        <Versus />
        <EndPicture name="flag" />
        <EndPicture name="medal" />
      </View>
    ),
  },
  { title: 'Prizes of a form by rank', render: () => <PrizeTabs formDetail={aForm} /> },
  {
    title: 'List of forms without cards of its own',
    render: () => (
      <View style={{ height: 360 }}>
        <FormList forms={{ Data: [aForm], PageNumber: 1, HasNext: false }} status="CON" />
      </View>
    ),
  },
];
