/*
 * Selects which soldier Soldiers.Build models, and forms part of Sprites' cache key.
 */
namespace Hufu.ContentBuilder.Solids;

public enum Troop { Archer, Cavalry, Crossbow, Elephant, Infantry, Shield }
