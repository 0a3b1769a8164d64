/*
 * Turns the rows of a list into page pictures and a text table that tells where each named drawing
 * lies. Make first draws every distinct rule, then Arrange stores a Place in each Piece, and only
 * then can Page and Text run, because both read that Place. The pictures stay alive until the
 * pages and the table are finished.
 */
using System.Globalization;
using System.Text;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Kit;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Sheets;

/// <summary>Combines many drawings in a few large pictures, called pages. A table contains the page and the position of each drawing.</summary>
public static class Atlas
{
    /// <summary>
    /// Width of every page and the limit for its height. With its border on both sides, a drawing
    /// can take up at most 2040 pixels each way.
    /// </summary>
    private const int Side = 2048;

    /// <summary>
    /// Width of the border around each drawing, in pixels. It repeats the colors at the drawing's edge. Without it, neighbouring drawings would mix
    /// in the smaller mipmaps.
    /// </summary>
    private const int Gap = 4;

    /// <summary>
    /// X and Y are the corner of the drawing itself, inside its border.
    /// </summary>
    private readonly record struct Place(int Page, int X, int Y);

    private sealed record Piece(Drawing Drawing, SKBitmap Picture)
    {
        public Place Place { get; set; }
    }

    /// <summary>Draws the pictures that the rows describe, and adds them to the package.</summary>
    public static void Make(Package package, string name, IReadOnlyList<Row> rows)
    {
        // Rows with the same description share one picture.
        var rules = rows.DistinctBy(row => row.Value).ToArray();
        var painted = new Piece[rules.Length];
        Work.For(rules.Length, i =>
        {
            // DistinctBy keeps the first row of each description, so a fault in a shared rule is
            // reported at that row.
            var drawing = Rules.Read(rules[i].Value, rules[i].File, rules[i].Line);
            painted[i] = new Piece(drawing, drawing.ToBitmap());
        });
        // Filled after the loop, because a Dictionary can't take writes from several threads. The
        // array can, as each pass writes its own element.
        var pieces = new Dictionary<string, Piece>();
        for (var i = 0; i < rules.Length; i++)
            pieces[rules[i].Value] = painted[i];

        var pages = Arrange(painted);
        Work.For(pages, page => package.Add($"{name}-{page}", Page(painted, page)));
        package.Add($"{name}.txt", Text(rows, pieces));
        foreach (var piece in painted)
            piece.Picture.Dispose();
    }

    /// <summary>Assigns a page and a position to each drawing, the tallest drawings first. Returns the number of pages.</summary>
    private static int Arrange(Piece[] pieces)
    {
        var page = 0;
        var x = 0;
        var y = 0;
        var height = 0;
        // Fills rows from left to right. Pictures of 1000x500, 1000x400 and 100x300 take 1008,
        // 1008 and 108 pixels of width. The first two go to (4, 4) and (1012, 4); the third would
        // end at 2124, so it starts a new row at (4, 512).
        foreach (var piece in pieces.OrderByDescending(p => p.Picture.Height).ThenByDescending(p => p.Picture.Width))
        {
            var (w, h) = (piece.Picture.Width + Gap * 2, piece.Picture.Height + Gap * 2);
            if (x + w > Side)
            {
                x = 0;
                y += height;
                height = 0;
            }

            // Only the first drawing of a row can get here, since those after it are no taller.
            if (y + h > Side)
            {
                page++;
                x = 0;
                y = 0;
                height = 0;
            }

            piece.Place = new Place(page, x + Gap, y + Gap);
            x += w;
            height = Math.Max(height, h);
        }
        return page + 1;
    }

    private static SKBitmap Page(Piece[] pieces, int page)
    {
        var on = pieces.Where(p => p.Place.Page == page).ToArray();
        var height = on.Max(p => p.Place.Y + p.Picture.Height + Gap);
        // Rounds the height up to a multiple of 4: 1021 becomes 1024, and 1024 stays.
        var bitmap = new SKBitmap(new SKImageInfo(Side, (height + 3) / 4 * 4, SKColorType.Rgba8888,
            SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        foreach (var piece in on)
            DrawWithEdge(canvas, piece.Picture, piece.Place.X, piece.Place.Y);
        return bitmap;
    }

    private static void DrawWithEdge(SKCanvas canvas, SKBitmap picture, int x, int y)
    {
        using var image = SKImage.FromBitmap(picture);
        var (w, h) = (picture.Width, picture.Height);
        // Splits the picture into three columns and three rows. For w = 10 and x = 100, the
        // columns copy 0-1 to 96-100, 0-10 to 100-110 and 9-10 to 110-114, so the outer pixels are
        // stretched over the border. Nearest sampling keeps their colors unmixed.
        int[] from = [0, 0, w - 1, w], to = [x - Gap, x, x + w, x + w + Gap];
        int[] fromY = [0, 0, h - 1, h], toY = [y - Gap, y, y + h, y + h + Gap];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var right = column == 0 ? 1 : w;
                var bottom = row == 0 ? 1 : h;
                var source = new SKRect(from[column], fromY[row], right, bottom);
                var target = new SKRect(to[column], toY[row], to[column + 1], toY[row + 1]);
                canvas.DrawImage(image, source, target, new SKSamplingOptions(SKFilterMode.Nearest));
            }
        }
    }

    private static string Text(IReadOnlyList<Row> rows, Dictionary<string, Piece> pieces)
    {
        var text = new StringBuilder(
            "# name\tpage\tx\ty\twidth\theight\tborder left\ttop\tright\tbottom (pixels)\tbleed\twidth\theight (units)\n");
        foreach (var row in rows.OrderBy(row => row.Name, StringComparer.Ordinal))
        {
            var (drawing, picture) = pieces[row.Value];
            var (page, x, y) = pieces[row.Value].Place;
            var border = drawing.Border;
            // Converts a border from units to pixels and adds the bleed, which is part of the
            // picture. A side without a border stays 0 and gets no bleed.
            int Pixels(float side) => side > 0 ? (int)((side + drawing.Bleed) * Drawing.Density) : 0;
            text.Append(CultureInfo.InvariantCulture, $"{row.Name}\t{page}\t{x}\t{y}\t{picture.Width}\t{picture.Height}");
            text.Append(CultureInfo.InvariantCulture,
                $"\t{Pixels(border.Left)}\t{Pixels(border.Top)}\t{Pixels(border.Right)}\t{Pixels(border.Bottom)}");
            text.Append(CultureInfo.InvariantCulture, $"\t{drawing.Bleed}\t{drawing.Width}\t{drawing.Height}\n");
        }
        return text.ToString();
    }
}
