import '#/platform/partLoading.web';
// Needs no screens: browsers ask the platform and build the stores while they still compile them.
import '#/app/launch';
