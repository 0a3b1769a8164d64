
namespace Hufu.ContentBuilder.Checks;

/// <summary>Reads the whole content the way the game does and names everything that a player would stumble over.</summary>
public static class ContentChecks
{
    public static IReadOnlyList<ContentFault> Run(string contentFolder)
    {
        var content = new Content(contentFolder);
        CellCheck.Run(content);
        KeyCheck.Run(content);
        ReferenceCheck.Run(content);
        FixedRowCheck.Run(content);
        TextCheck.Run(content);
        WorldCheck.Run(content);
        PictureCheck.Run(content);
        ArmsCheck.Run(content);
        return content.Faults;
    }
}
