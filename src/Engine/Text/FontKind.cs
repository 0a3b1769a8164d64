namespace Hufu.Engine;

/// <summary>The font styles of the interface. Each style has its own font files.</summary>
public enum FontKind
{
    /// <summary>For longer texts.</summary>
    Body,

    /// <summary>Bold: for buttons, names and labels in the world.</summary>
    Strong,

    /// <summary>For headings.</summary>
    Title,

    /// <summary>Brush calligraphy for names and festive texts.</summary>
    Festive,
}
