using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Stories;

/// <summary>What stands for a chapter that is not being told: the moment that it paints, or else the place where it begins.</summary>
internal static class ChapterPictures
{
    /// <summary>How far to the right a picture is cut to show all faces of a moment: 0 is its left end, 1 its right one.</summary>
    private const float People = 0.94f;
    private const float Middle = 0.5f;

    /// <param name="story">A country or a class of heroes.</param>
    public static Texture? Of(int story, int chapter) => Find(story, chapter).Picture;

    /// <summary>Fills a picture that shows a part of the width: of a moment its people, who stand on the right, and of a place the middle.</summary>
    public static void Frame(Image picture, int story, int chapter)
    {
        (picture.Texture, var isMoment) = Find(story, chapter);
        picture.Uv = picture.Uv with { X = (1 - picture.Uv.Width) * (isMoment ? People : Middle) };
    }

    private static (Texture? Picture, bool IsMoment) Find(int story, int chapter)
    {
        var steps = BiographyStepsTable.Instance.findByIdAndChapter(story, chapter);
        if (steps.Find(static step => StoryPicture.IsScene(step.Pic)) is { } moment)
            return (StoryPicture.SceneOf(moment.Pic), true);
        var beginning = steps.Find(static step => step.Scene != 0);
        return (beginning == null ? null : ResourceManager.getPaintBackground(beginning.Scene), false);
    }
}
