/*
 * Lists the kinds of headgear, which HeroLook turns into hat colors.
 */
namespace Hufu.ContentBuilder.People;

public enum Headgear { Helmet, Feathers, Beast, Scarf, Wrap, Crown, Band, Pins, Loops, Buns, Turban }
