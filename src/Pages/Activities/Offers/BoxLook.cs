namespace Hufu.Pages.Activities;

/// <summary>Chooses the sprite of a chest: closed, ready to claim, or empty.</summary>
internal static class BoxLook
{
    public static string Of(bool isEarned, bool isTaken)
    {
        if (isTaken)
            return "Active_BoxOpen";
        return isEarned ? "Active_BoxAward" : "Active_BoxClose";
    }
}
