export const consentSteps = [];
