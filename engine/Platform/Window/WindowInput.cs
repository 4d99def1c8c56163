namespace Tessaron.Engine;

using System.Numerics;
using SDL;
using static SDL.SDL3;

/// <summary>Reports what happens to the window, and what the player does with fingers, mouse and keyboard in it.</summary>
sealed unsafe class WindowInput(SDL_Window* window)
{
    const int MouseId = 0;

    /// <summary>The fingers that are down; a free place is 0. Their ids in the game begin after the mouse's.</summary>
    readonly ulong[] fingers = new ulong[10];
    bool isPressed, isMinimised, isExposed;
    float windowTop;
    Rect typingPlace;

    /// <summary>Letters that the input method hasn't finished, and those that a field has taken from it before.</summary>
    string unfinished = "", taken = "";

    public bool IsCloseRequested { get; private set; }

    /// <summary>Once a second behind a minimised window.</summary>
    public Action? Rested { get; set; }

    /// <summary>Behind a minimised window no frames run: it waits here until the player comes back.</summary>
    /// <returns>Whether the window has to be drawn anew.</returns>
    public bool Read(float topOfWindow)
    {
        isExposed = false;
        windowTop = topOfWindow;
        bool wasMinimised = isMinimised;
        bool isTaken = unfinished != "" && Input.Composition == "";
        if (isTaken)
        {
            (taken, unfinished) = (unfinished, "");
            // This makes the input method finish them. X11 must hear it out, or the next letter would go past the input method.
            SDL_StopTextInput(window);
            SDL_StartTextInput(window);
        }
        SDL_Event happened;
        while (SDL_PollEvent(&happened) || wasMinimised && isMinimised && !IsCloseRequested && Await(&happened))
            Take(happened);
        if (!isTaken)
            FollowTyping();
        return isExposed;
    }

    bool Await(SDL_Event* happened)
    {
        while (!SDL_WaitEventTimeout(happened, 1000))
            Rested?.Invoke();
        return true;
    }

    void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                IsCloseRequested = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                isExposed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                InputFeed.Focus(happened.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                InputFeed.Pause(isMinimised = true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED when isMinimised:
                InputFeed.Pause(isMinimised = false);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                MoveMouse(ToPixels(happened.motion.x, happened.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                if (happened.button.Button == SDLButton.SDL_BUTTON_LEFT)
                    PressMouse(happened.button.down, ToPixels(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                InputFeed.Turn(happened.wheel.y);
                break;
            case >= SDL_EventType.SDL_EVENT_FINGER_DOWN and <= SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                TakeKey(happened.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                string typed = happened.text.GetText() ?? "";
                if (typed != taken)
                    InputFeed.Type(typed);
                taken = "";
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                unfinished = happened.edit.GetText() ?? "";
                if (unfinished != "")
                    taken = "";
                InputFeed.Compose(unfinished);
                break;
        }
    }

    void MoveMouse(Vector2 position)
    {
        if (isPressed)
            InputFeed.MoveTouch(MouseId, position);
        else
            InputFeed.Point(position);
    }

    void PressMouse(bool isDown, Vector2 position)
    {
        isPressed = isDown;
        if (isDown)
            Touch(MouseId, position);
        else
            InputFeed.EndTouch(MouseId, position);
    }

    void TakeFinger(in SDL_TouchFingerEvent finger)
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        var position = ToPixels(finger.x * width, finger.y * height);
        bool isNew = finger.type == SDL_EventType.SDL_EVENT_FINGER_DOWN;
        int place = Array.IndexOf(fingers, isNew ? 0 : (ulong)finger.fingerID);
        if (place < 0)
            return;
        fingers[place] = (ulong)finger.fingerID;
        int id = MouseId + 1 + place;
        if (isNew)
            Touch(id, position);
        else if (finger.type == SDL_EventType.SDL_EVENT_FINGER_MOTION)
            InputFeed.MoveTouch(id, position);
        else
        {
            fingers[place] = 0;
            InputFeed.EndTouch(id, position);
        }
    }

    void Touch(int id, Vector2 position)
    {
        NoticePlayer();
        InputFeed.Touch(id, position);
    }

    /// <summary>The game goes by a key's place on the keyboard, a text field by what is printed on it.</summary>
    void TakeKey(in SDL_KeyboardEvent key)
    {
        if (key.down && !key.repeat)
            NoticePlayer();
        if (!key.repeat && WindowKeys.At(key.scancode) is var place and not Key.None)
            InputFeed.Press(place, key.down);
        if (!key.down || WindowKeys.Named(key.key) is not (var name and not Key.None))
            return;
        bool withShift = (key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0;
        bool withControl = (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        InputFeed.Strike(new(name, default, withShift, withControl));
    }

    /// <summary>Whoever taps or types here sees the window, though some desktops never tell that the screen is open again.</summary>
    void NoticePlayer()
    {
        if ((SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0)
            InputFeed.Focus(true);
    }

    /// <summary>The system's input method works only while a text field is edited or has the focus, or it would swallow the game's keys.</summary>
    void FollowTyping()
    {
        if (Input.IsTyping && Input.TypingPlace != typingPlace)
        {
            typingPlace = Input.TypingPlace;
            float density = SDL_GetWindowPixelDensity(window);
            var area = new SDL_Rect
            {
                x = (int)(typingPlace.X / density), y = (int)((windowTop - typingPlace.Top) / density),
                w = (int)(typingPlace.Width / density), h = (int)(typingPlace.Height / density),
            };
            SDL_SetTextInputArea(window, &area, 0);
        }
        bool takesText = Input.IsTyping || KeyFocus.IsOnText;
        if (takesText == SDL_TextInputActive(window))
            return;
        if (takesText)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
    }

    /// <summary>From the window's own measure with y downwards.</summary>
    Vector2 ToPixels(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(window);
        return new(x * density, windowTop - y * density);
    }
}
