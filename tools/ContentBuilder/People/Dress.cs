/*
 * Selects the drawing sequence in Bodies.Draw; Robe takes its default branch.
 */
namespace Hufu.ContentBuilder.People;

public enum Dress { Plate, Scales, Robe, Fur, Silk }
