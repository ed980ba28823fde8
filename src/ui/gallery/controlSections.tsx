/*
 * Provides the gallery sections for controls that need state or surroundings: alerts, pickers,
 * lists, pull to refresh, the tab frame and the request header. Each section plays the part of the
 * screen, holding the chosen value in local state and passing it back to the control. Samples
 * within a section often share that state, so changing one updates the others. Where components
 * read stores from the context, the section supplies a small stand-alone object.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { RootStore } from '#/app/RootStore';
import { VacationStatus } from '#/contracts/accounts/users';
import { Countries } from '#/i18n/countries';
import { formatDate } from '#/i18n/dates';
import { showAlert } from '#/platform/alert';
import { StoreContext } from '#/stores/StoreContext';
import { Button } from '#/ui/components/Button';
import { Text } from '#/ui/components/Text';
import { CurrencyField } from '#/ui/forms/CurrencyField';
import { DateTimePicker } from '#/ui/forms/DateTimePicker';
import { DateTimePickerMode } from '#/ui/forms/DateTimePickerMode';
import { SelectInput } from '#/ui/forms/SelectInput';
import { SelectInput as WheelSelectInput } from '#/ui/forms/SelectInput.ios';
import { SelectModal } from '#/ui/forms/SelectModal';
import type { GallerySection } from '#/ui/gallery/GallerySection';
import { Row } from '#/ui/gallery/Row';
import { ListItem } from '#/ui/lists/ListItem';
import { RefreshControl } from '#/ui/lists/RefreshControl';
import { SearchList } from '#/ui/lists/SearchList';
import { AlertHost } from '#/ui/overlays/AlertHost';
import { ListDialog } from '#/ui/pickers/ListDialog';
import { Loading } from '#/ui/requests/Loading';
import { NavBar } from '#/ui/requests/NavBar';
import { NavBarTitle } from '#/ui/requests/NavBarTitle';
import { NavButton } from '#/ui/requests/NavButton';
import { AppHeader } from '#/ui/tabs/AppHeader';
import { CardNavIcon } from '#/ui/tabs/CardNavIcon';
import { DemoRibbon } from '#/ui/tabs/DemoRibbon';
import { ExpenseNavIcon } from '#/ui/tabs/ExpenseNavIcon';
import { InboxNavIcon } from '#/ui/tabs/InboxNavIcon';
import { SectionListHeader } from '#/ui/tabs/SectionListHeader';
import { TabFilter } from '#/ui/tabs/TabFilter';
import { colors, text } from '#/ui/theme/theme';

export const controlSections: GallerySection[] = [
  { title: 'System alerts', render: SystemAlerts },
  { title: 'Dates', render: Dates },
  { title: 'Selects', render: Selects },
  { title: 'Search list', render: SearchLists },
  { title: 'Pull to refresh', render: Refreshing },
  { title: 'Tab frame', render: TabFrame },
  { title: 'Request kit', render: RequestKit },
];

const ignore = () => undefined;

/**
 * The caption shows the outcome of the last alert, which makes it visible that the promise was
 * resolved and with which button text.
 */
function SystemAlerts() {
  const [answer, setAnswer] = useState('');
  // Borrows the parameter types of `showAlert`, so the samples are checked against its real
  // signature. The answer is set only once the alert's promise resolves.
  const ask = async (...question: Parameters<typeof showAlert>) =>
    setAnswer((await showAlert(...question)).text);
  return (
    <>
      <Row caption={`Answer: ${answer}`}>
        <Button
          title="Two buttons"
          size="small"
          onClick={() =>
            ask('Freeze', 'Are you sure you want to freeze the selected card?', [
              { text: 'Freeze' },
              { text: 'Cancel', style: 'cancel' },
            ])
          }
        />
        <Button
          title="Three long buttons"
          size="small"
          onClick={() =>
            ask('Dokumente verwerfen', 'Möchten Sie die Dokumente wirklich verwerfen?', [
              { text: 'Aktuelles Dokument verwerfen' },
              { text: 'Alle verwerfen', style: 'destructive' },
              { text: 'Abbrechen', style: 'cancel' },
            ])
          }
        />
        <Button title="Title only" size="small" onClick={() => ask('Submission failed')} />
      </Row>
      <AlertHost />
    </>
  );
}

/**
 * The first two pickers share `date`, which starts undefined to show the empty state. The other
 * three share `moment`, so the disabled one still follows changes made in the two above it.
 */
function Dates() {
  const [date, setDate] = useState<Date>();
  // Months count from zero, so this is 5 March 2024, 14:07 local time. The hour above twelve shows
  // whether a 24-hour or a 12-hour clock is used.
  const [moment, setMoment] = useState<Date | undefined>(new Date(2024, 2, 5, 14, 7));
  return (
    <>
      <Row caption="date, no value yet">
        <DateTimePicker label="Start" value={date} onChange={setDate} />
      </Row>
      <Row caption="date, showing its pattern">
        <DateTimePicker value={date} onChange={setDate} dateFormat="MM/DD/YYYY" showFormat />
      </Row>
      <Row caption="time">
        <DateTimePicker value={moment} onChange={setMoment} mode={DateTimePickerMode.TIME} />
      </Row>
      <Row caption="date and time">
        <DateTimePicker value={moment} onChange={setMoment} mode={DateTimePickerMode.DATE_TIME} />
      </Row>
      <Row caption="disabled">
        <DateTimePicker value={moment} onChange={setMoment} isDisabled />
      </Row>
    </>
  );
}

/**
 * The wheel variant is imported by its `.ios` path, so it can be seen on other platforms too.
 * Except for the "Unknown" sample, the country selects and the list dialog share `country`, so a
 * choice in one shows in the rest.
 */
function Selects() {
  // Has to allow undefined, because `SelectModal` reports undefined when its empty item is
  // selected.
  const [kind, setKind] = useState<string>();
  const [country, setCountry] = useState('');
  const [isOpen, setOpen] = useState(false);
  // `as const` keeps the two field names as literals, which `keyof Item` requires. They are needed
  // because the countries do not use the default fields `key` and `value`. Props written after the
  // spread override these, as with the value "??", which is meant to match no country.
  const select = {
    name: 'Country',
    placeholder: 'Select country',
    value: country,
    items: Countries,
    onChange: setCountry,
    keyFieldName: 'alpha2Code',
    valueFieldName: 'name',
  } as const;
  return (
    <>
      <View>
        <SelectInput {...select} />
        <SelectInput {...select} name="Staatsangehörigkeit" showEmptyItem />
        <SelectInput {...select} name="Unknown" value="??" />
        <SelectInput {...select} name="Loading" isLoading />
        <WheelSelectInput {...select} name="With a wheel" isLastItem />
      </View>
      <SelectModal
        title="Kind"
        placeholder="Select document type"
        items={[
          { value: 'invoice', label: 'Invoice' },
          { value: 'receipt', label: 'Receipt' },
        ]}
        selectedItem={kind}
        onSelectItem={setKind}
      />
      <CurrencyField
        items={['EUR', 'GBP']}
        onSelectCurrency={ignore}
        error="Currency is required"
      />
      <Button title="List dialog" size="small" onClick={() => setOpen(true)} />
      <ListDialog
        isVisible={isOpen}
        title="Select country"
        items={Countries.map(({ alpha2Code, name }) => ({ key: alpha2Code, label: name }))}
        selectedKey={country}
        onSelect={(key) => {
          // The dialog does not close itself through `isVisible`, so choosing an item has to store
          // the key and hide the dialog.
          setCountry(key);
          setOpen(false);
        }}
        onClose={() => setOpen(false)}
      />
    </>
  );
}

/**
 * The names are picked to exercise the search and the item states. The letters "ann" start two
 * names, lie inside "Joanne" and "Zimmermann", and are absent from "Bob". There is also a hyphen
 * and an accented letter. "Bob" is disabled, and the name with "Z" uses link mode. Names double as
 * item keys, so they must be unique.
 */
function SearchLists() {
  const [chosen, setChosen] = useState('Anna Smith');
  const names = ['Anna Smith', 'Anna-Maria Svensson', 'Bob', 'Joanne Brown', 'Zoë Zimmermann'];
  return (
    <View style={styles.frame}>
      <SearchList
        data={names}
        getItemKey={(name) => name}
        getItemTextSearchByField={(name) => name}
        renderItem={(name) => (
          <ListItem
            item={name}
            getItemLabel={() => name}
            selectItem={setChosen}
            getIsSelected={() => name === chosen}
            getIsDisabled={() => name === 'Bob'}
            selectMode={name.startsWith('Z') ? 'link' : 'select'}
          />
        )}
      />
    </View>
  );
}

function Refreshing() {
  const [isRefreshing, setRefreshing] = useState(false);
  const [count, setCount] = useState(0);
  // Imitates a request with a timer: the indicator shows for 1.5 seconds, then the counter in the
  // header goes up by one, for example from 0 to 1.
  const refresh = () => {
    setRefreshing(true);
    setTimeout(() => {
      setRefreshing(false);
      setCount(count + 1);
    }, 1500);
  };
  return (
    <View style={styles.frame}>
      <ScrollView refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}>
        <SectionListHeader sectionDate={`refreshed ${count} times`} />
        {Array.from({ length: 12 }, (_, index) => (
          <Text key={index} style={styles.line}>
            Expense {index + 1}
          </Text>
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * One flag drives two things. At first the "Waiting" tab is active and there is no vacation; after
 * a press on the filter "All" is active and the vacation has the active status. `onFilter` ignores
 * which tab was pressed and just flips the flag.
 */
function TabFrame() {
  const [isFirst, setFirst] = useState(true);
  const [isChecked, setChecked] = useState(false);
  // Contains only a few fields of the stores. The cast to `RootStore` below switches off type
  // checking, so when a component in this frame starts to read another field, the compiler will
  // not report that it has to be added here.
  const stores = {
    accountStore: { account: { demo: true } },
    navigationStore: { openSettings: ignore },
    userStore: { user: { givenName: 'Anna', familyName: 'Smith' } },
    vacationStore: { vacation: isFirst ? undefined : { status: VacationStatus.Active } },
  };
  return (
    <StoreContext.Provider value={stores as unknown as RootStore}>
      <View style={styles.frame}>
        <AppHeader title="Expenses">
          <TabFilter
            tabs={[
              { id: 'waiting', text: 'Waiting' },
              { id: 'all', text: 'All' },
            ]}
            activeTabId={isFirst ? 'waiting' : 'all'}
            onFilter={() => setFirst(!isFirst)}
          />
        </AppHeader>
        <SectionListHeader
          sectionDate={formatDate(new Date(), 'MMM DD, YYYY')}
          isSelectable
          isChecked={isChecked}
          onSelect={(_day, wasChecked) => setChecked(!wasChecked)}
        />
        <SectionListHeader sectionDate="Mar 05, 2024" />
        <DemoRibbon />
        <View style={styles.tabs}>
          <ExpenseNavIcon focused />
          <CardNavIcon focused={false} />
          <InboxNavIcon focused={false} />
        </View>
        <View style={styles.tabs}>
          <ExpenseNavIcon focused={false} />
          <CardNavIcon focused />
          <InboxNavIcon focused />
        </View>
      </View>
    </StoreContext.Provider>
  );
}

/**
 * The bar gets a dark background from its wrapper, and the loading state is shown beneath it.
 */
function RequestKit() {
  return (
    <View style={styles.wide}>
      <View style={{ backgroundColor: colors.dark_neutral_5 }}>
        <NavBar>
          <NavButton name="chevron-back" type="ionicon" label="Back" onPress={ignore} />
          <NavBarTitle title="Funds request" hasButtonLeft />
        </NavBar>
      </View>
      <Loading />
    </View>
  );
}

/**
 * `frame` has a fixed height so that the lists inside it scroll on their own within the page.
 * `wide` cancels the gallery's content padding of 20, which lets the request header reach both
 * edges.
 */
const styles = StyleSheet.create({
  frame: { height: 420, borderWidth: 1, borderColor: colors.light_neutral_2 },
  wide: { marginHorizontal: -20 },
  line: { ...text(16), padding: 15 },
  tabs: { flexDirection: 'row', justifyContent: 'space-around' },
});
