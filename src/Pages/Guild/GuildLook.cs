using Hufu.Engine;

namespace Hufu.Pages.Guild;

/// <summary>The colors in which guild pages write what is met and what is lacking. On silk, labels darken them.</summary>
internal static class GuildLook
{
    public static readonly Color Plain = Color.White;
    public static readonly Color Met = Color.Parse("7FD68E");
    public static readonly Color Lacking = Color.Parse("EB333A");
}
