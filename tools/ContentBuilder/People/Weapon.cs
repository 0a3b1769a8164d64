/*
 * Selects the drawing in Weapons; None leads to no drawing.
 */
namespace Hufu.ContentBuilder.People;

public enum Weapon { None, Glaive, Halberd, Spear, Serpent, Axe, Sword, Bow, Fan, Twin }
