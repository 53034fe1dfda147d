/*
 * Draws the field and blinks its cursor. FieldText paints the value with any composition spliced
 * in at the cursor, through a line that Measure brings up to date first; PlaceAt uses the same
 * line to turn a pointer position into an index. Paint also settles how far the text is scrolled,
 * so ShowCursor only has to light the cursor and ask for a redraw. Step runs the blinking until
 * the focus is gone.
 */
namespace Reedhaven.Engine;

public sealed partial class TextField
{
    const double BlinkTime = 0.5;

    double shownSince;
    bool cursorVisible;

    /// <summary>Lights the cursor and brings it into view.</summary>
    void ShowCursor()
    {
        (shownSince, cursorVisible) = (Clock.UnscaledTime, true);
        Box.Redraw();
    }

    internal override bool Step(double now)
    {
        if (!HasFocus) return false;
        // Counts half seconds since the cursor was last shown: 0.3 s gives 0, lit; 0.7 s gives 1,
        // dark; 1.2 s gives 2, lit again.
        var lit = (int)((now - shownSince) / BlinkTime) % 2 == 0;
        if (lit != cursorVisible)
        {
            cursorVisible = lit;
            Box.Redraw();
        }
        return true;
    }

    /// <summary>Draws the part of the text that shows in the frame.</summary>
    sealed class FieldText(TextField field) : Element
    {
        static readonly Color selection = new(0.35f, 0.62f, 0.9f, 0.4f);

        readonly LongLine line = new();
        /// <summary>
        /// In whole pixels, not units, and never negative once painted; Paint sets it and PlaceAt
        /// adds it back.
        /// </summary>
        double scrolled;

        protected override bool HasContent => true;
        internal override bool HasPicture => true;

        private protected override Vector2 MeasureContent(Room width, Room height)
        {
            var scale = Panel?.Scale ?? 1;
            // The width does not depend on the text, so typing never asks for more room.
            return new Vector2(160, Lettering.Glyphs(scale).LineHeight / scale);
        }

        protected override void OnTextStyleChanged(bool layout)
        {
            if (layout) LayoutChanged();
            PaintChanged();
        }

        public int PlaceAt(Vector2 local)
        {
            var scale = Panel?.Scale ?? 1;
            Measure(scale);
            return line.Find((local.X - Padding.Left - BorderWidth.Left) * scale + scrolled);
        }

        string Measure(float scale)
        {
            var editing = field.editing;
            var text = field.composition.Length == 0 ? editing.Value : editing.Value.Insert(editing.Cursor, field.composition);
            // Names the first index that may differ from the last call. With "abcd", the cursor at
            // 2 and "x" being composed, the text is "abxcd" and changes from 2 on.
            line.Set(text, field.composition.Length == 0 ? editing.ChangedFrom : Math.Min(editing.ChangedFrom, editing.Cursor), Lettering.Glyphs(scale));
            // What was shown with a composition is stale from there on.
            editing.ChangedFrom = field.composition.Length == 0 ? text.Length : editing.Cursor;
            return text;
        }

        internal override void Paint(Canvas canvas, PixelRect box)
        {
            base.Paint(canvas, box);
            var scale = canvas.Scale;
            var glyphs = Lettering.Glyphs(scale);
            var text = Measure(scale);
            var editing = field.editing;
            var inner = new PixelRect(
                box.Left + (int)MathF.Round((Padding.Left + BorderWidth.Left) * scale), box.Top,
                box.Right - (int)MathF.Round((Padding.Right + BorderWidth.Right) * scale), box.Bottom);
            var top = box.Top + (box.Height - glyphs.LineHeight) / 2;
            if (inner.IsEmpty) return;

            // Keep the cursor in view, and no empty room behind the end of the text.
            var cursorIndex = editing.Cursor + (field.composition.Length == 0 ? 0 : field.compositionCursor);
            var cursor = Math.Round(line.At(cursorIndex));
            if (!field.HasFocus && scrolled > 0) scrolled = 0;
            // The cursor must lie between the scroll and the right edge, with 2 pixels to stand
            // in. At 500 in a frame of 200, a scroll of 0 becomes 302.
            scrolled = Math.Max(Math.Min(scrolled, cursor), cursor - inner.Width + 2);
            // After deleting down to a length of 250 in that frame, the scroll falls back to 52.
            // The end is looked up only when it is near the cursor.
            if (scrolled > 0 && text.Length - cursorIndex < 4096) scrolled = Math.Max(0, Math.Min(scrolled, Math.Ceiling(line.At(text.Length)) - inner.Width + 2));
            scrolled = Math.Max(0, Math.Round(scrolled));
            // Needed again here, because keeping the cursor in view may have scrolled an unfocused
            // field.
            if (!field.HasFocus) scrolled = 0;

            canvas.Clip(inner with { Left = inner.Left - 1, Right = inner.Right + 1 });
            if (field.HasFocus && editing.Start != editing.End)
                canvas.Box(new PixelRect(X(editing.Start), top, X(editing.End), top + glyphs.LineHeight), default, selection);
            // The text includes the composition, so the placeholder goes as soon as composing
            // starts.
            if (text.Length == 0) canvas.Text(field.Placeholder, glyphs, inner.Left, top, Lettering.Color.WithAlpha(Lettering.Color.W * 0.45f));
            else
            {
                int from = line.Find(scrolled, whole: true), to = Math.Min(text.Length, line.Find(scrolled + inner.Width, whole: true) + 2);
                // Keeps a surrogate pair whole when the cut falls between its halves.
                if (to < text.Length && char.IsLowSurrogate(text[to])) to++;
                var start = line.At(from);
                // Whole pixels go into the position and the fraction is handed over apart: a start
                // of 100.25 scrolled by 90 gives 10 and 0.25.
                canvas.Text(text.AsSpan(from, to - from), glyphs, inner.Left + (float)(Math.Floor(start) - scrolled), top, Lettering.Color, (float)(start - Math.Floor(start)));
            }
            if (field.composition.Length > 0)
                canvas.Box(new PixelRect(X(editing.Cursor), top + glyphs.LineHeight - 1, X(editing.Cursor + field.composition.Length), top + glyphs.LineHeight), default, Lettering.Color);
            if (field.HasFocus && field.cursorVisible)
            {
                var x = inner.Left + (int)(cursor - scrolled);
                canvas.Box(new PixelRect(x, top, x + Math.Max(1, (int)MathF.Round(scale * 1.5f)), top + glyphs.LineHeight), default, Lettering.Color);
            }
            canvas.Unclip();
            if (field.HasFocus) TellWindow((float)(cursor - scrolled), glyphs.LineHeight, scale);

            // Ends far out of view are held just beyond the clip, which is only one pixel wider
            // than the frame on each side.
            int X(int index) => inner.Left + (int)Math.Clamp(Math.Round(line.At(index)) - scrolled, -2, inner.Width + 2);
        }

        void TellWindow(float x, int height, float scale)
        {
            // Comes in pixels from the start of the visible text; ToPanel needs units, so it is
            // scaled down and back up.
            var at = ToPanel(new Vector2(Padding.Left + BorderWidth.Left + x / scale, 0)) * scale;
            Input.TextCursor = new Vector4(at.X, at.Y, 2, Math.Max(height, Size.Y * scale));
        }
    }
}
