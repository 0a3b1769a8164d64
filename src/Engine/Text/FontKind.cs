namespace Hufu.Engine;

/// <summary>The voices of the interface; each stands for a chain of fonts.</summary>
public enum FontKind
{
    /// <summary>For reading.</summary>
    Body,

    /// <summary>Bold: buttons, names, everything over the world.</summary>
    Strong,

    /// <summary>Headings.</summary>
    Title,

    /// <summary>Brush writing for names and festive words.</summary>
    Festive,
}
