namespace Hufu.ContentBuilder.People;

public enum Weapon { None, Glaive, Halberd, Spear, Serpent, Sword, Bow, Fan, Twin }
