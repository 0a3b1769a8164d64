/*
 * Tells Letters.Write whether x is a text's left edge, middle or right edge.
 */
namespace Hufu.ContentBuilder.Paint;

public enum Align { Left, Center, Right }
