/*
 * Splits the industries into two levels: a set of top-level industries, and a map that leads from
 * a sub-industry to its top-level industry. Both are built from the values of Industry, so a value
 * can be looked up without conversion. Looking up Industry.HigherEducation gives
 * Industry.Education, and one lookup is enough because no top-level industry is itself a key.
 * Looking up Industry.Education therefore gives undefined, the same result as for a sub-industry
 * that has no entry. The map comes from lookupTable, so it is frozen and has to be complete when
 * it is built.
 */
import { Industry } from '#/contracts/industries/industry';
import { lookupTable } from '#/contracts/lookupTable';
import type { ValueOf } from '#/contracts/ValueOf';

/** The top level of the classification. */
export const IndustryLevel2 = {
  CropAnimalProductionHunting: Industry.CropAnimalProductionHunting,
  ForestryAndLogging: Industry.ForestryAndLogging,
  FishingAndAquaculture: Industry.FishingAndAquaculture,
  MiningOfCoalAndLignite: Industry.MiningOfCoalAndLignite,
  ExtractionOfPetroleumAnNaturalGas: Industry.ExtractionOfPetroleumAnNaturalGas,
  MiningOfMetalOres: Industry.MiningOfMetalOres,
  OtherMiningAndQuarrying: Industry.OtherMiningAndQuarrying,
  MiningSupportServiceActivities: Industry.MiningSupportServiceActivities,
  FoodProductsManufacture: Industry.FoodProductsManufacture,
  BeveragesManufacture: Industry.BeveragesManufacture,
  TobaccoProductsManufacture: Industry.TobaccoProductsManufacture,
  TextilesManufacture: Industry.TextilesManufacture,
  WearingApparelManufacture: Industry.WearingApparelManufacture,
  LeatherAndRelatedProductsManufacture: Industry.LeatherAndRelatedProductsManufacture,
  WoodProductsManufacture: Industry.WoodProductsManufacture,
  PaperProductsManufacture: Industry.PaperProductsManufacture,
  PrintingAndReproductionOfRecordedMedia: Industry.PrintingAndReproductionOfRecordedMedia,
  CokeAndRefinedPetroleumProductsManufacture: Industry.CokeAndRefinedPetroleumProductsManufacture,
  ChemicalProductsManufacture: Industry.ChemicalProductsManufacture,
  PharmaceuticalProductsAndPreparationsManufacture:
    Industry.PharmaceuticalProductsAndPreparationsManufacture,
  RubberAndPlasticProductsManufacture: Industry.RubberAndPlasticProductsManufacture,
  NonMetallicMineralProductsManufacture: Industry.NonMetallicMineralProductsManufacture,
  BasicMetalsManufacture: Industry.BasicMetalsManufacture,
  FabricatedMetalProductsManufacture: Industry.FabricatedMetalProductsManufacture,
  ComputerElectronicAndOpticalProductsManufacture:
    Industry.ComputerElectronicAndOpticalProductsManufacture,
  ElectricalEquipmentManufacture: Industry.ElectricalEquipmentManufacture,
  MachineryAndEquipmentManufacture: Industry.MachineryAndEquipmentManufacture,
  MotorVehiclesAndTrailersManufacture: Industry.MotorVehiclesAndTrailersManufacture,
  OtherTransportEquipmentManufacture: Industry.OtherTransportEquipmentManufacture,
  FurnitureManufacture: Industry.FurnitureManufacture,
  OtherManufacturing: Industry.OtherManufacturing,
  RepairAndInstallationOfMachinery: Industry.RepairAndInstallationOfMachinery,
  ElectricityGasSteamAirConditioningSupply: Industry.ElectricityGasSteamAirConditioningSupply,
  WaterCollectionTreatmentAndSupply: Industry.WaterCollectionTreatmentAndSupply,
  Sewerage: Industry.Sewerage,
  WasteCollectionAndDisposalActivitiesMaterialsRecovery:
    Industry.WasteCollectionAndDisposalActivitiesMaterialsRecovery,
  RemediationActivitiesAndWasteManagementServices:
    Industry.RemediationActivitiesAndWasteManagementServices,
  ConstructionOfBuildings: Industry.ConstructionOfBuildings,
  CivilEngineering: Industry.CivilEngineering,
  SpecializedConstructionActivities: Industry.SpecializedConstructionActivities,
  WholesaleAndRetailTradeAndRepairOfMotorVehicles:
    Industry.WholesaleAndRetailTradeAndRepairOfMotorVehicles,
  WholesaleTradeExceptMotorVehicles: Industry.WholesaleTradeExceptMotorVehicles,
  RetailTradeExceptMotorVehicles: Industry.RetailTradeExceptMotorVehicles,
  LandTransportAndViaPipelines: Industry.LandTransportAndViaPipelines,
  WaterTransport: Industry.WaterTransport,
  AirTransport: Industry.AirTransport,
  WarehousingAndSupportActivitiesForTransportation:
    Industry.WarehousingAndSupportActivitiesForTransportation,
  PostalAndCourierActivities: Industry.PostalAndCourierActivities,
  Accommodation: Industry.Accommodation,
  FoodBeverageServiceActivities: Industry.FoodBeverageServiceActivities,
  PublishingActivities: Industry.PublishingActivities,
  MotionPictureVideoAndTvProgramProductionAndMusic:
    Industry.MotionPictureVideoAndTvProgramProductionAndMusic,
  ProgrammingAndBroadcastingActivities: Industry.ProgrammingAndBroadcastingActivities,
  Telecommunications: Industry.Telecommunications,
  ComputerProgrammingConsultancyAndRelatedActivities:
    Industry.ComputerProgrammingConsultancyAndRelatedActivities,
  InformationServiceActivities: Industry.InformationServiceActivities,
  FinancialServiceActivities: Industry.FinancialServiceActivities,
  InsuranceReinsuranceAndPension: Industry.InsuranceReinsuranceAndPension,
  ActivitiesAuxiliaryToFinancialAndInsuranceActivities:
    Industry.ActivitiesAuxiliaryToFinancialAndInsuranceActivities,
  RealEstateActivities: Industry.RealEstateActivities,
  LegalAndAccountingActivities: Industry.LegalAndAccountingActivities,
  ActivitiesOfHeadOfficesAndManagementConsultancy:
    Industry.ActivitiesOfHeadOfficesAndManagementConsultancy,
  ArchitecturalAndEngineeringActivities: Industry.ArchitecturalAndEngineeringActivities,
  ScientificResearchAndDevelopment: Industry.ScientificResearchAndDevelopment,
  AdvertisingAndMarketResearch: Industry.AdvertisingAndMarketResearch,
  OtherProfessionalActivities: Industry.OtherProfessionalActivities,
  VeterinaryActivities: Industry.VeterinaryActivities,
  RentalAndLeasingActivities: Industry.RentalAndLeasingActivities,
  EmploymentActivities: Industry.EmploymentActivities,
  TravelAgencyTourOperatorReservationService: Industry.TravelAgencyTourOperatorReservationService,
  SecurityAndInvestigationActivities: Industry.SecurityAndInvestigationActivities,
  ServicesToBuildingsAndLandscapeActivities: Industry.ServicesToBuildingsAndLandscapeActivities,
  OfficeAdministrativeAndBusinessSupportActivities:
    Industry.OfficeAdministrativeAndBusinessSupportActivities,
  PublicAdministrationDefenseCompulsorySocialSecurity:
    Industry.PublicAdministrationDefenseCompulsorySocialSecurity,
  Education: Industry.Education,
  HumanHealthActivities: Industry.HumanHealthActivities,
  ResidentialCareActivities: Industry.ResidentialCareActivities,
  SocialWorkActivities: Industry.SocialWorkActivities,
  CreativeArtsAndEntertainmentActivities: Industry.CreativeArtsAndEntertainmentActivities,
  LibrariesArchivesMuseumsAndOtherCulturalActivities:
    Industry.LibrariesArchivesMuseumsAndOtherCulturalActivities,
  GamblingAndBettingActivities: Industry.GamblingAndBettingActivities,
  SportsActivitiesAmusementAndRecreationActivities:
    Industry.SportsActivitiesAmusementAndRecreationActivities,
  ActivitiesOfMembershipOrganizations: Industry.ActivitiesOfMembershipOrganizations,
  RepairOfComputersAndPersonalAndHouseholdGoods:
    Industry.RepairOfComputersAndPersonalAndHouseholdGoods,
  OtherPersonalServiceActivities: Industry.OtherPersonalServiceActivities,
  ActivitiesOfExtraterritorialOrganizationsAndBodies:
    Industry.ActivitiesOfExtraterritorialOrganizationsAndBodies,
} as const;
/**
 * Serves as the type argument of the map below, which restricts the parents to top-level
 * industries. The keys are plain strings to lookupTable, so the compiler does not report a
 * sub-industry that was left out; its lookup just returns undefined. When adding a sub-industry,
 * add its entry by hand, and when adding a parent, list it in IndustryLevel2 first. A top-level
 * industry needs no children: Accommodation and Telecommunications, for example, are never used as
 * a parent.
 */
export type IndustryLevel2 = ValueOf<typeof IndustryLevel2>;

/** Maps each sub-industry to its top-level industry. */
export const parentIndustryMap = lookupTable<IndustryLevel2>({
  [Industry.StructuralMetalProductsManufacture]: Industry.FabricatedMetalProductsManufacture,
  [Industry.TanksReservoirsAndContainersManufacture]: Industry.FabricatedMetalProductsManufacture,
  [Industry.SteamGeneratorsManufacture]: Industry.FabricatedMetalProductsManufacture,
  [Industry.WeaponsAndAmmunitionManufacture]: Industry.FabricatedMetalProductsManufacture,
  [Industry.FormingOfMetal]: Industry.FabricatedMetalProductsManufacture,
  [Industry.TreatmentCoatingAndMachiningOfMetal]: Industry.FabricatedMetalProductsManufacture,
  [Industry.CutleryToolsAndHardwareManufacture]: Industry.FabricatedMetalProductsManufacture,
  [Industry.OtherMetalProductsManufacture]: Industry.FabricatedMetalProductsManufacture,
  [Industry.JewelleryAndBijouterieManufacture]: Industry.OtherManufacturing,
  [Industry.MusicalInstrumentsManufacture]: Industry.OtherManufacturing,
  [Industry.SportsGoodsManufacture]: Industry.OtherManufacturing,
  [Industry.GamesAndToysManufacture]: Industry.OtherManufacturing,
  [Industry.MedicalAndDentalSuppliesManufacture]: Industry.OtherManufacturing,
  [Industry.ElectricPowerGenerationTransmissionAndDistribution]:
    Industry.ElectricityGasSteamAirConditioningSupply,
  [Industry.GasManufactureAndTransmission]: Industry.ElectricityGasSteamAirConditioningSupply,
  [Industry.SteamAndAirConditioningSupply]: Industry.ElectricityGasSteamAirConditioningSupply,
  [Industry.SaleOfCarsAndOtherVehicles]: Industry.WholesaleAndRetailTradeAndRepairOfMotorVehicles,
  [Industry.MaintenanceAndRepairOfMotorVehicles]:
    Industry.WholesaleAndRetailTradeAndRepairOfMotorVehicles,
  [Industry.SaleOfMotorVehiclesPartsAndAccessories]:
    Industry.WholesaleAndRetailTradeAndRepairOfMotorVehicles,
  [Industry.SaleMaintenanceAndRepairOfMotorcyclesAndRelatedPartsAndAccessories]:
    Industry.WholesaleAndRetailTradeAndRepairOfMotorVehicles,
  [Industry.WholesaleTradeOnFeeOrContractBasis]: Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfAgriculturalRawMaterialsAndLiveAnimals]:
    Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfFoodBeveragesAndTobacco]: Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfTextiles]: Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfClothingAndFootwear]: Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfElectricalHouseholdAppliances]: Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfChinaGlasswareAndCleaningMaterials]:
    Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfPerfumeAndCosmetics]: Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfPharmaceuticalGoods]: Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfFurnitureCarpetsAndLightingEquipment]:
    Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfWatchesAndJewellery]: Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfOtherHouseholdGoods]: Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfComputersPeripheralEquipmentAndSoftware]:
    Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfElectronicAndTelecomEquipmentAndParts]:
    Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.WholesaleOfOtherMachineryEquipmentAndSupplies]:
    Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.OtherSpecialisedWholesale]: Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.NonSpecialisedWholesale]: Industry.WholesaleTradeExceptMotorVehicles,
  [Industry.RetailSaleInNonSpecialisedStores]: Industry.RetailTradeExceptMotorVehicles,
  [Industry.RetailSaleOfFoodBevaragesAndTobaccoInSpecialisedStores]:
    Industry.RetailTradeExceptMotorVehicles,
  [Industry.RetailSaleOfAutomotiveFuelInSpecilisedStores]: Industry.RetailTradeExceptMotorVehicles,
  [Industry.RetailSaleOfInformationAndCommunicationEquipmentInSpecialisedStores]:
    Industry.RetailTradeExceptMotorVehicles,
  [Industry.RetailSaleOfOtherHouseholdEquipmentInSpecialisedStores]:
    Industry.RetailTradeExceptMotorVehicles,
  [Industry.RetailSaleOfCulturalAndRecreationGoodsInSpecialisedStores]:
    Industry.RetailTradeExceptMotorVehicles,
  [Industry.RetailSaleOfOtherGoodsInSpecialisedStores]: Industry.RetailTradeExceptMotorVehicles,
  [Industry.RetailSaleViaStallsAndMarkets]: Industry.RetailTradeExceptMotorVehicles,
  [Industry.RetailTradeNotInStoresStallsOrMarkets]: Industry.RetailTradeExceptMotorVehicles,
  [Industry.PassengerRailTransportInterurban]: Industry.LandTransportAndViaPipelines,
  [Industry.FreightRailTransport]: Industry.LandTransportAndViaPipelines,
  [Industry.OtherPassengerLandTransportLikeTaxi]: Industry.LandTransportAndViaPipelines,
  [Industry.FreightTransportByRoadAndRemovalServices]: Industry.LandTransportAndViaPipelines,
  [Industry.TransportViaPipeline]: Industry.LandTransportAndViaPipelines,
  [Industry.WarehousingAndStorage]: Industry.WarehousingAndSupportActivitiesForTransportation,
  [Industry.SupportActivitiesForTransportation]:
    Industry.WarehousingAndSupportActivitiesForTransportation,
  [Industry.PublishingOfBooksPeriodicalsAndOther]: Industry.PublishingActivities,
  [Industry.SoftwarePublishingInclComputerGames]: Industry.PublishingActivities,
  [Industry.MotionPictureVideoAndTVProgrammeActivities]:
    Industry.MotionPictureVideoAndTvProgramProductionAndMusic,
  [Industry.SoundRecordingAndMusicPublishingActivities]:
    Industry.MotionPictureVideoAndTvProgramProductionAndMusic,
  [Industry.RadioBroadcasting]: Industry.ProgrammingAndBroadcastingActivities,
  [Industry.TVProgrammingAndBroadcastingActivities]: Industry.ProgrammingAndBroadcastingActivities,
  [Industry.ComputerProgrammingActivities]:
    Industry.ComputerProgrammingConsultancyAndRelatedActivities,
  [Industry.ComputerConsultancyActivities]:
    Industry.ComputerProgrammingConsultancyAndRelatedActivities,
  [Industry.ComputerFacilitiesManagementActivities]:
    Industry.ComputerProgrammingConsultancyAndRelatedActivities,
  [Industry.DataProcessingHostingAndWebPortals]: Industry.InformationServiceActivities,
  [Industry.OtherInformationServiceActivities]: Industry.InformationServiceActivities,
  [Industry.NewsAgencyActivities]: Industry.InformationServiceActivities,
  [Industry.BanksOrCreditUnions]: Industry.FinancialServiceActivities,
  [Industry.Crowdfunding]: Industry.FinancialServiceActivities,
  [Industry.PhysicalCurrencyExchange]: Industry.FinancialServiceActivities,
  [Industry.PaymentServiceProvidersEMIs]: Industry.FinancialServiceActivities,
  [Industry.ServicesForVirtualAssets]: Industry.FinancialServiceActivities,
  [Industry.TradeForexAndCFDs]: Industry.FinancialServiceActivities,
  [Industry.OtherFinancialActivitiesExceptInsuranceAndPension]: Industry.FinancialServiceActivities,
  [Industry.ActivitiesAuxiliaryToFinancialServicesExceptInsuranceAndPension]:
    Industry.ActivitiesAuxiliaryToFinancialAndInsuranceActivities,
  [Industry.ActivitiesAuxiliaryToInsuranceAndPensionFunding]:
    Industry.ActivitiesAuxiliaryToFinancialAndInsuranceActivities,
  [Industry.FundManagementActivities]:
    Industry.ActivitiesAuxiliaryToFinancialAndInsuranceActivities,
  [Industry.LegalActivities]: Industry.LegalAndAccountingActivities,
  [Industry.AccountingBookkeepingAndAuditingActivitiesAndTaxConsultancy]:
    Industry.LegalAndAccountingActivities,
  [Industry.ActivitiesOfHeadOffices]: Industry.ActivitiesOfHeadOfficesAndManagementConsultancy,
  [Industry.ManagementConsultancyActivities]:
    Industry.ActivitiesOfHeadOfficesAndManagementConsultancy,
  [Industry.Advertising]: Industry.AdvertisingAndMarketResearch,
  [Industry.MarketResearchAndPublicOpinionPolling]: Industry.AdvertisingAndMarketResearch,
  [Industry.SpecialisedDesignActivities]: Industry.OtherProfessionalActivities,
  [Industry.PhotographicActivities]: Industry.OtherProfessionalActivities,
  [Industry.TranslationAndInterpretationActivities]: Industry.OtherProfessionalActivities,
  [Industry.OtherProfessionalScientificAndTechnicalActivities]:
    Industry.OtherProfessionalActivities,
  [Industry.OfficeAdministrativeAndSupportActivities]:
    Industry.OfficeAdministrativeAndBusinessSupportActivities,
  [Industry.ActivitiesOfCallCenters]: Industry.OfficeAdministrativeAndBusinessSupportActivities,
  [Industry.OrganisationOfConventionsAndTradeShows]:
    Industry.OfficeAdministrativeAndBusinessSupportActivities,
  [Industry.BusinessSupportServiceActivities]:
    Industry.OfficeAdministrativeAndBusinessSupportActivities,
  [Industry.PrePrimaryEducation]: Industry.Education,
  [Industry.PrimaryEducation]: Industry.Education,
  [Industry.SecondaryEducation]: Industry.Education,
  [Industry.HigherEducation]: Industry.Education,
  [Industry.OtherEducation]: Industry.Education,
  [Industry.EducationalSupportActivities]: Industry.Education,
  [Industry.HospitalActivities]: Industry.HumanHealthActivities,
  [Industry.MedicalAndDentalPracticeActivities]: Industry.HumanHealthActivities,
  [Industry.OtherHumanHealthActivities]: Industry.HumanHealthActivities,
  [Industry.ServicesForAdults]: Industry.CreativeArtsAndEntertainmentActivities,
  [Industry.PerformingArtsAndSupportingActivities]: Industry.CreativeArtsAndEntertainmentActivities,
  [Industry.OperationOfArtsFacilities]: Industry.CreativeArtsAndEntertainmentActivities,
  [Industry.ActivitiesOfBusinessEmployersAndProfessionalMembershipOrganisations]:
    Industry.ActivitiesOfMembershipOrganizations,
  [Industry.ActivitiesOfTradeUnions]: Industry.ActivitiesOfMembershipOrganizations,
  [Industry.ActivitiesOfOtherMembershipOrganisations]: Industry.ActivitiesOfMembershipOrganizations,
  [Industry.WashingAndCleaningOfTextileAndFurProducts]: Industry.OtherPersonalServiceActivities,
  [Industry.HairdressingAndOtherBeautyTreatment]: Industry.OtherPersonalServiceActivities,
  [Industry.FuneralAndRelatedActivities]: Industry.OtherPersonalServiceActivities,
  [Industry.PhysicalWellBeingActivities]: Industry.OtherPersonalServiceActivities,
  [Industry.OtherPersonalServiceActivitiesNEC]: Industry.OtherPersonalServiceActivities,
});
