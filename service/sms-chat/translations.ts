import type { SmsChatTranslation } from '../../client/sms-chat/sms-chat-settings.ts';

/** The fixed texts of the chat window, in every language that it speaks. */
export const translations: SmsChatTranslation[] = [
  {
    language: 'en',
    defaultIntroText: 'Hi! Send us a message and we will text you back.',
    textNamePlaceholder: 'Name',
    mobilePhonePlaceholder: 'Mobile phone',
    messagePlaceholder: 'Message',
    complianceMessage:
      'By sending this message you agree to receive texts at this number. Message and data rates may apply.',
    textUsButton: 'Text us',
    poweredByText: 'Powered by Velmora',
  },
  {
    language: 'es',
    defaultIntroText: '¡Hola! Envíenos un mensaje y le responderemos por texto.',
    textNamePlaceholder: 'Nombre',
    mobilePhonePlaceholder: 'Teléfono móvil',
    messagePlaceholder: 'Mensaje',
    complianceMessage:
      'Al enviar este mensaje acepta recibir textos en este número. Pueden aplicarse tarifas de mensajes y datos.',
    textUsButton: 'Envíenos un texto',
    poweredByText: 'Con la tecnología de Velmora',
  },
  {
    language: 'fr',
    defaultIntroText: 'Bonjour ! Envoyez-nous un message et nous vous répondrons par texto.',
    textNamePlaceholder: 'Nom',
    mobilePhonePlaceholder: 'Téléphone portable',
    messagePlaceholder: 'Message',
    complianceMessage:
      'En envoyant ce message, vous acceptez de recevoir des textos à ce numéro. Des frais peuvent s’appliquer.',
    textUsButton: 'Écrivez-nous',
    poweredByText: 'Propulsé par Velmora',
  },
];
