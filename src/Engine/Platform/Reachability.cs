/*
 * Distinguishes three network states; an unset value equals None.
 */
namespace Hufu.Engine;

public enum Reachability
{
    None,
    Carrier,
    Local,
}
