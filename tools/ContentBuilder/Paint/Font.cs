/*
 * Selects a typeface in Letters, where Brush applies only to texts containing a character from
 * U+2E80 up.
 */
namespace Hufu.ContentBuilder.Paint;

public enum Font { Title, Brush }
