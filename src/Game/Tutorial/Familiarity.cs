namespace Hufu.Game.Tutorial;

/// <summary>How well the player knows a place to which the guide has led him.</summary>
public enum Familiarity
{
    /// <summary>He has never been led over this page.</summary>
    NewPage,

    /// <summary>He knows the page, but not this button.</summary>
    NewButton,

    /// <summary>He has been led over this very button.</summary>
    KnownWay,
}
