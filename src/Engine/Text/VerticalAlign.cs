/*
 * Names three vertical placements, with Middle as the default value.
 */
namespace Hufu.Engine;

public enum VerticalAlign
{
    Middle,
    Top,
    Bottom,
}
