namespace Hufu.Pages.Activities;

/// <summary>The sprite of a chest: shut, full to the brim, or emptied.</summary>
internal static class BoxLook
{
    public static string Of(bool isEarned, bool isTaken)
    {
        if (isTaken)
            return "Active_BoxOpen";
        return isEarned ? "Active_BoxAward" : "Active_BoxClose";
    }
}
