const words = (text: string) => text.trim().split(/\s+/);

export const firstNames = words(`
  Aaliyah Adam Adele Ahmed Aisha Alejandro Alice Amara Amir Ana Andre Anika Anton Aria Arjun Astrid Ben Bianca Bruno
  Camila Carlos Carmen Chloe Clara Daniel Daria David Delia Diego Dmitri Ebony Eduardo Eleni Elias Elise Emeka Emma
  Erik Esther Ethan Farah Felix Finn Fiona Gabriel Gloria Hana Hannah Hector Helen Hugo Ibrahim Ines Irene Isaac Iván
  Jack Jada Jamal James Jasmine Joanna Joel Jonas José Julia Kai Karim Kateryna Keiko Kenji Kofi Lara Leah Leo Lena Liam
  Lina Lucas Lucía Maeve Malik Marco María Marta Mateo Maya Mei Michael Mina Nadia Naomi Nate Nina Noah Nora Omar Olivia
  Oscar Pablo Paula Pedro Petra Priya Quinn Rachel Rafael Ravi Rosa Ruth Salma Samuel Sana Sara Sean Selin Simon Sofia
  Tariq Teresa Theo Thuy Tomás Uma Valentina Vera Victor Wanda Wei Xavier Yara Yusuf Zainab Zoe`);

export const lastNames = words(`
  Abbott Adeyemi Alvarez Andersen Bakker Barnes Becker Bennett Bianchi Brooks Campbell Carter Castillo Chen Choi Clarke
  Cohen Cruz Da-Silva Dawson Diaz Dubois Edwards Eriksen Evans Farouk Fischer Fleming Flores Foster Garcia Gill Gomez
  Gonzalez Grant Green Gupta Haddad Hansen Harris Hassan Hayes Hernandez Hoffman Hughes Ibarra Ito Ivanova Jackson
  Jensen Johnson Jones Kapoor Kaya Kelly Khan Kim Kowalski Kumar Larsen Lee Levy Lopez Lund MacLeod Mancini Martin
  Martinez Mehta Mensah Meyer Miller Mitchell Moreau Morgan Murphy Nakamura Nguyen Nielsen Novak Nowak O’Brien O’Neill
  Obi Okoye Olsen Ortiz Owens Park Patel Perez Peterson Petrov Popescu Price Quispe Ramirez Reed Reyes Rivera Roberts
  Rossi Russo Ryan Saito Sanchez Santos Sato Schmidt Shah Silva Singh Smith Sokolov Stewart Suzuki Tan Taylor Thomas
  Thompson Torres Tran Turner Usman Vargas Vega Walker Wang Weber White Williams Wilson Wong Wright Yilmaz Young Zhang`);

/** Area codes whose numbers 555-0100 to 555-0199 belong to nobody. */
export const areaCodes = words(`
  202 203 206 212 213 214 215 216 303 304 305 312 313 314 315 404 405 410 412 414 415 502 503 504 505 512 513 515 602
  603 606 612 614 615 617 702 703 704 713 716 718 801 802 803 804 808 812 901 904 907 919`);
