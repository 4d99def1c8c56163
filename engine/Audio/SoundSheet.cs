/*
 * Renders the first take of a recipe and draws it in bands: a headline, the wave, the spectrum
 * and, where the recipe has parts, the score. Draw makes a sheet that borrows recipe, rendering
 * and canvas, and moves the canvas down after each band, so every band is drawn from its own zero
 * and the order of the calls matters. The bands share one time axis, on which the whole length
 * runs from Margin to Width, so what stands in one column belongs together.
 */
namespace Tessaron.Engine;

using SkiaSharp;

/// <summary>One picture to judge a sound by when nobody can listen: its wave, its frequencies over time, and its notes.</summary>
public sealed class SoundSheet
{
    /// <summary>
    /// With a score the picture is 18 + 90 + 260 + 320 + 18 = 706 pixels high, without one 386.
    /// </summary>
    const int Width = 1200, Margin = 46, Line = 18, WaveHeight = 90, SpectrumHeight = 260, ScoreHeight = 320;
    const int LowestFrequency = 60, HighestFrequency = 16000, FaintestLevel = -95, LoudestLevel = -25;

    static readonly SKColor ink = SKColor.Parse("#2B1840"), paper = SKColor.Parse("#FFF6E0");
    static readonly SKColor[] heat = [ink, SKColor.Parse("#6A35B0"), SKColor.Parse("#D64F86"), SKColor.Parse("#FF9E72"), SKColor.Parse("#FFF1A8")];

    readonly SoundRecipe recipe;
    readonly SoundRendering rendering;
    readonly SKCanvas canvas;

    SoundSheet(SoundRecipe recipe, SoundRendering rendering, SKCanvas canvas) =>
        (this.recipe, this.rendering, this.canvas) = (recipe, rendering, canvas);

    int Length => rendering.Left.Length;

    /// <param name="name">The recipe's.</param>
    /// <exception cref="RecipeException">Names file and line of a fault.</exception>
    public static PixelImage Draw(string name)
    {
        var recipe = RecipeReader.Read(name, Audio.ReadRecipe);
        using var rendering = Synthesizer.Render(recipe, take: 0);
        bool hasScore = recipe.Parts.Count > 0;
        var image = new PixelImage(Width, Line + WaveHeight + SpectrumHeight + (hasScore ? ScoreHeight : 0) + Line);
        image.Draw(canvas =>
        {
            canvas.Clear(paper);
            var sheet = new SoundSheet(recipe, rendering, canvas);
            sheet.Write($"{name}  {recipe.Title}", Margin, Line - 5);
            sheet.Write(sheet.Measure(), Width - 6, Line - 5, SKTextAlign.Right);
            canvas.Translate(0, Line);
            sheet.DrawWave();
            canvas.Translate(0, WaveHeight);
            sheet.DrawSpectrum();
            canvas.Translate(0, SpectrumHeight);
            if (hasScore)
                sheet.DrawScore();
        });
        return image;
    }

    string Measure()
    {
        float seconds = Length / (float)SoundClip.SampleRate;
        // A peak of .5 gives -6.0 dB. The loudness beside it is what the recipe states, not a
        // measurement.
        double peak = 20 * Math.Log10(Math.Max(Samples.Peak(rendering.Left.Samples), Samples.Peak(rendering.Right.Samples)));
        return $"{seconds:0.00} s   {recipe.Loudness} LUFS   peak {peak:0.0} dB";
    }

    void DrawWave()
    {
        using var paint = new SKPaint { Color = heat[1] };
        for (int x = Margin; x < Width; x++)
        {
            var samples = rendering.Left.Samples[SampleAt(x)..SampleAt(x + 1)];
            // Full scale reaches 45 pixels to either side of the middle; the extra pixel below
            // leaves a line where there is silence.
            float height = Samples.Peak(samples) * WaveHeight / 2;
            canvas.DrawRect(x, WaveHeight / 2 - height, 1, height * 2 + 1, paint);
        }
    }

    void DrawSpectrum()
    {
        // Short sounds are looked at through a short window, or they would be smeared.
        var spectrum = new Spectrum(Length > SoundClip.SampleRate ? 4096 : 1024);
        using var paint = new SKPaint();
        for (int x = Margin; x < Width; x++)
        {
            spectrum.Look(rendering.Left.Samples, SampleAt(x));
            for (int y = 0; y < SpectrumHeight; y++)
            {
                // Equal steps down are equal musical intervals: y = 0 is 16000 Hz, and halfway, at
                // y = 130, it is about 980 Hz.
                double frequency = HighestFrequency * Math.Pow(LowestFrequency / (double)HighestFrequency, y / (double)SpectrumHeight);
                paint.Color = ColorOf(spectrum.Level((int)Math.Round(frequency / spectrum.Step)));
                canvas.DrawRect(x, y, 1, 1, paint);
            }
        }
        // The same scale solved for y: 1000 Hz stands at 260 * ln 16 / ln 266.7, about 129.
        for (int frequency = 125; frequency < HighestFrequency; frequency *= 2)
            Write(frequency.ToString(), Margin - 4, (float)(SpectrumHeight * Math.Log(HighestFrequency / (double)frequency)
                / Math.Log(HighestFrequency / (double)LowestFrequency)) + 4, SKTextAlign.Right);
    }

    /// <summary>A line for each note, C by C, in a colour for each instrument.</summary>
    void DrawScore()
    {
        var score = new Score(recipe);
        const int lowest = -33, highest = 32;
        float left = Margin;
        int hue = 0;
        using var paint = new SKPaint { StrokeWidth = 4 };
        foreach (var track in score.Tracks)
        {
            paint.Color = SKColor.FromHsl(hue += 47, 70, 42);
            // Drums get no line. The others end after nine tenths of their time, so that repeated
            // notes stay apart.
            foreach (var note in track.Notes)
                foreach (int pitch in note.Word.Kind == ScoreWordKind.Drum ? [] : note.Pitches)
                    canvas.DrawLine(X(note.Beat), Y(pitch), X(note.Beat + note.Beats * .9), Y(pitch), paint);
            Write(track.Name, left, ScoreHeight + Line - 6, SKTextAlign.Left, paint.Color);
            left += 12 + track.Name.Length * 8;
        }
        paint.StrokeWidth = 1;
        paint.Color = ink.WithAlpha(50);
        for (double beat = 0; beat <= score.EndBeat; beat += recipe.BeatsPerBar)
            canvas.DrawLine(X(beat), 0, X(beat), ScoreHeight, paint);
        // C4 is 4 * 12 - 57 = -9, nine semitones below pitch 0; C2 is -33, the bottom edge.
        for (int octave = 2; octave < 8; octave++)
            Write($"C{octave}", Margin - 4, Y(octave * 12 - 57) + 4, SKTextAlign.Right);

        // Beats become seconds, then a share of the rendered length: at tempo 120 and stretch 1,
        // beat 4 is at 2 s, which in a sound of 10 s is 46 + .2 * 1154, about 277.
        float X(double beat) => Margin + (float)(beat * 60 / recipe.Tempo * recipe.Stretch * SoundClip.SampleRate / Length * (Width - Margin));
        float Y(int pitch) => ScoreHeight * (highest - pitch) / (float)(highest - lowest);
    }

    /// <summary>
    /// Column 46 gives frame 0 and column 1200 the length, so neighbouring columns meet without
    /// gaps. An int would overflow in the product from about 42 seconds on.
    /// </summary>
    int SampleAt(int x) => (int)((long)(x - Margin) * Length / (Width - Margin));

    static SKColor ColorOf(float level)
    {
        // Kept below 1 so that there is a next colour to mix with: -60 dB gives place 2, exactly
        // the middle colour, and -25 dB gives 3.996.
        float place = Math.Clamp((level - FaintestLevel) / (LoudestLevel - FaintestLevel), 0, .999f) * (heat.Length - 1);
        var (from, to) = (heat[(int)place], heat[(int)place + 1]);
        float share = place - (int)place;
        return new(Mix(from.Red, to.Red), Mix(from.Green, to.Green), Mix(from.Blue, to.Blue));

        byte Mix(byte a, byte b) => (byte)(a + (b - a) * share);
    }

    void Write(string text, float x, float y, SKTextAlign align = SKTextAlign.Left, SKColor? color = null)
    {
        using var font = new SKFont(SKTypeface.Default, 12);
        using var letters = new SKPaint { Color = color ?? ink, IsAntialias = true };
        canvas.DrawText(text, x, y, align, font, letters);
    }
}
