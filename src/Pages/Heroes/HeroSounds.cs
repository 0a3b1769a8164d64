/*
 * Holds the ids of hero upgrade sounds as string constants.
 */
namespace Hufu.Pages.Heroes;

internal static class HeroSounds
{
    public const string StarUp = "2032";
    public const string ItemUsed = "2033";
    public const string LevelUp = "2034";
}
