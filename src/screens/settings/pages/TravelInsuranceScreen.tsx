import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { CONFIG } from '#/config';
import { reportError } from '#/platform/crashReporting';
import { openContact, openLink } from '#/platform/links';
import { LinkButton } from '#/ui/components/LinkButton';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

import { settingsStyles } from '../settingsStyles';

const { COVERAGE_URL, CLAIM_URL, EMERGENCY_NUMBER } = CONFIG.TRAVEL_INSURANCE;

/** Describes the cards' travel insurance, how to file a claim, and the emergency number. */
export default function TravelInsurance() {
  const { t } = useTranslation();
  return (
    <ScrollView style={settingsStyles.screen}>
      <Section
        title={t('settings:travelInsurance.insuranceSubTitle')}
        info={t('settings:travelInsurance.insuranceInfo')}
        link={t('settings:travelInsurance.checkDetails')}
        address={COVERAGE_URL}
      />
      <Section
        title={t('settings:travelInsurance.fileClaimSubTitle')}
        info={t('settings:travelInsurance.fileClaimInfo')}
        link={t('settings:travelInsurance.fileClaim')}
        address={CLAIM_URL}
      />
      {/* Hide the section if this build has no emergency number. */}
      {EMERGENCY_NUMBER !== '' && (
        <Section
          title={t('settings:travelInsurance.emergencySubTitle')}
          link={`Call ${EMERGENCY_NUMBER}`}
          address={`tel:${EMERGENCY_NUMBER.replace(/\s/g, '')}`}
          open={openContact}
        />
      )}
    </ScrollView>
  );
}

interface SectionProps {
  title: string;
  info?: string;
  link: string;
  address: string;
  open?: (address: string) => Promise<void>;
}

function Section({ title, info, link, address, open = openLink }: SectionProps) {
  return (
    <View style={styles.section}>
      <Text style={text(17)} fontWeight="700" headingLevel={2}>
        {title}
      </Text>
      {info && <Text style={text(16)}>{info}</Text>}
      <LinkButton
        title={link}
        onClick={() => open(address).catch(reportError)}
        containerStyle={styles.link}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  section: {
    gap: 8,
    marginTop: 15,
    paddingHorizontal: 15,
    paddingTop: 15,
    paddingBottom: 10,
    backgroundColor: colors.white,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.light_neutral_2,
  },
  link: { alignSelf: 'flex-start' },
});
