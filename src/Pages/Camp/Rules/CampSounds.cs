/*
 * Names the string ids of the camp's sounds, so that callers needn't repeat bare numbers.
 */
namespace Hufu.Pages.Camp;

internal static class CampSounds
{
    public const string Provisions = "2022";
    public const string Money = "2023";
    public const string Hastened = "2025";
    public const string MarchIn = "2026";
    public const string Drill = "2027";
    public const string MarchOff = "2028";
}
